#include "engine/Links.h"
#include "engine/App.h"
#include <gtest/gtest.h>

TEST(Links, OpensPagesAndMailsOnly)
{
    App app({.window = false});
    for (const char* good : {"https://example.com/a?b=c#d", "HTTP://example.com", "mailto:help@example.com?subject=Hello%20there"})
        EXPECT_TRUE(OpenLink(good)) << good;
    for (const char* bad : {"", "example.com", "file:///etc/passwd", "javascript:alert(1)", "https:example.com", "https://a b",
             "https://a\nb", " https://a", "-x", "market://details"})
        EXPECT_FALSE(OpenLink(bad)) << bad;
    EXPECT_EQ(OpenedLinks().size(), 3u);
    EXPECT_EQ(OpenedLinks().back(), "mailto:help@example.com?subject=Hello%20there");
}
