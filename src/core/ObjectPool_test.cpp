#include "core/ObjectPool.h"
#include "core/RegisterCore.h"
#include "engine/Scene.h"
#include "engine/TestFolder.h"
#include <gtest/gtest.h>

namespace {
struct ObjectPoolTest : testing::Test {
    ObjectPoolTest()
    {
        RegisterCore(app.types);
        app.files.data.Write("ball.xml", "<object name='Ball'/>");
        app.files.data.Write("gold.xml", "<object name='Gold Ball' position='1 2'/>");
        app.files.data.Write("test.xml", "<object name='Balls'><ObjectPool templates='ball, gold' amounts='2'/></object>");
        pool = app.templates.Create("test", nullptr)->Get<ObjectPool>();
    }
    int Idle() { return int(app.scene.Root().Child("ObjectPool")->Children().size()); }

    TestFolder folder;
    App app{{.data = folder.PathOf("data"), .window = false}};
    ObjectPool* pool;
};
}

TEST_F(ObjectPoolTest, LendsTheOneThatCameBackLast)
{
    EXPECT_EQ(Idle(), 2 + 36);
    Object* first = pool->GetObjectForType("Ball");
    Object* second = pool->GetObjectForType("Ball", true, &pool->object());
    EXPECT_EQ(second->Parent(), &pool->object());
    EXPECT_TRUE(first->Active());
    EXPECT_EQ(pool->GetObjectForType("Ball", true), nullptr);
    Object* fresh = pool->GetObjectForType("Ball");
    ASSERT_NE(fresh, nullptr);
    EXPECT_EQ(fresh->Name(), "Ball");
    pool->PoolObject(*second);
    pool->PoolObject(*first);
    pool->PoolObject(*first); // once is enough
    EXPECT_FALSE(first->Active());
    EXPECT_EQ(pool->GetObjectForType("Ball"), first);
    EXPECT_EQ(pool->GetObjectForType("Ball"), second);
    EXPECT_EQ(pool->GetObjectForType("Ba"), nullptr);
}

TEST_F(ObjectPoolTest, TakesBackOnlyItsOwnEachToItsKind)
{
    Object* gold = pool->GetObjectForType("Gold Ball");
    gold->SetName("Ball 7");
    pool->PoolObject(*gold);
    EXPECT_EQ(pool->GetObjectForType("Gold Ball"), gold);
    Object& stranger = app.scene.Root().AddChild("Coin");
    pool->PoolObject(stranger);
    EXPECT_TRUE(stranger.Active());
    Object& similar = app.scene.Root().AddChild("Ball");
    pool->PoolObject(similar);
    EXPECT_EQ(pool->GetObjectForType("Ball"), &similar);

    Ref<Object> lent = gold, idle = pool->GetObjectForType("Ball");
    pool->PoolObject(*idle);
    pool->object().Destroy();
    app.Step(0);
    app.Step(0);
    EXPECT_TRUE(lent);
    EXPECT_FALSE(idle);
}

TEST(NormalObjectPool, LendsRecordsAgain)
{
    App app({.window = false});
    struct Tile {
        int icon = 0;
    };
    auto& pool = NormalObjectPool::Instance();
    auto tile = pool.Dequeue<Tile>();
    tile->icon = 5;
    pool.Enqueue(tile);
    EXPECT_EQ(pool.Dequeue<Tile>(), tile);
    EXPECT_EQ(pool.Dequeue<Tile>()->icon, 0);
    pool.Enqueue(tile);
    pool.DestoryQueue<Tile>();
    EXPECT_NE(pool.Dequeue<Tile>(), tile);
}
