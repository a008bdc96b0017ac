#include "engine/Atlas.h"
#include "engine/Canvas.h"
#include <algorithm>
#include <atomic>
#include <thread>

// A texture cut into shelves; a shelf holds pieces of about its height side by side.
struct Piece::Page {
    struct Span {
        int x, width;
        bool used;
    };
    struct Shelf {
        int y, height;
        std::vector<Span> spans;
    };

    Texture texture;
    std::vector<Shelf> shelves;
    int bottom = 0, pieces = 0;

    static int ShelfHeight(int height)
    {
        int step = height <= 32 ? 4 : height <= 128 ? 8 : 32;
        return (height + step - 1) / step * step;
    }

    bool Put(Piece& piece)
    {
        Shelf* best = nullptr;
        std::size_t place = 0;
        const int room = piece.width == texture.width || piece.height == texture.height ? 0 : 1; // a clear pixel keeps neighbours apart
        const int width = piece.width + room;
        int wanted = ShelfHeight(piece.height + room);
        for (Shelf& shelf : shelves) {
            bool empty = shelf.spans.size() == 1 && !shelf.spans[0].used;
            if (shelf.height < wanted || (best && shelf.height >= best->height) || (!empty && shelf.height > wanted * 5 / 4)) continue;
            for (std::size_t i = 0; i < shelf.spans.size(); ++i)
                if (!shelf.spans[i].used && shelf.spans[i].width >= width) {
                    best = &shelf;
                    place = i;
                    break;
                }
        }
        if (!best) {
            wanted = std::min(wanted, texture.height - bottom);
            if (wanted < piece.height + room) return false;
            best = &shelves.emplace_back(Shelf{bottom, wanted, {{0, texture.width, false}}});
            bottom += wanted;
            place = 0;
        }
        Span& span = best->spans[place];
        piece.x = span.x;
        piece.y = best->y;
        Span rest{span.x + width, span.width - width, false};
        span = {span.x, width, true};
        if (rest.width > 0) best->spans.insert(best->spans.begin() + std::ptrdiff_t(place) + 1, rest);
        ++pieces;
        return true;
    }

    void Remove(const Piece& piece)
    {
        --pieces;
        auto shelf = std::find_if(shelves.begin(), shelves.end(), [&](const Shelf& s) { return s.y == piece.y; });
        auto& spans = shelf->spans;
        auto span = std::find_if(spans.begin(), spans.end(), [&](const Span& s) { return s.x == piece.x; });
        span->used = false;
        if (auto next = span + 1; next != spans.end() && !next->used) {
            span->width += next->width;
            spans.erase(next);
        }
        if (span != spans.begin() && !(span - 1)->used) {
            (span - 1)->width += span->width;
            spans.erase(span);
        }
        while (!shelves.empty() && shelves.back().spans.size() == 1 && !shelves.back().spans[0].used) {
            bottom = shelves.back().y;
            shelves.pop_back();
        }
    }
};

Piece::~Piece()
{
    if (m_Page) m_Page->Remove(*this);
}

std::shared_ptr<const Piece> Atlas::Take(int width, int height, int channels, std::function<Bitmap()> paint, bool anyThread)
{
    std::shared_ptr<Piece> piece(new Piece);
    piece->width = width;
    piece->height = height;
    piece->m_Paint = std::move(paint);
    piece->m_Alone = anyThread;
    for (auto& page : m_Pages)
        if (page->texture.channels == channels && page->texture.width >= width && page->Put(*piece)) {
            piece->m_Page = page;
            break;
        }
    if (!piece->m_Page) {
        // A large picture gets a texture of its own: it would leave little room for others. The first screens need little.
        bool alone = width > m_PageSize / 2 || height > m_PageSize / 2;
        bool first = std::none_of(m_Pages.begin(), m_Pages.end(),
            [&](auto& page) { return page->texture.channels == channels && page->texture.width == m_PageSize; });
        auto page = std::make_shared<Piece::Page>();
        page->texture.width = alone ? width : m_PageSize;
        page->texture.height = alone ? height : first ? m_PageSize / 2 : m_PageSize;
        page->texture.channels = channels;
        page->Put(*piece);
        piece->m_Page = page;
        m_Pages.push_back(std::move(page));
    }
    piece->texture = &piece->m_Page->texture;
    m_Fresh.push_back(piece);
    return piece;
}

static void Upload(Canvas& canvas, const Piece& piece, const Bitmap& bitmap)
{
    Texture& texture = *piece.texture;
    canvas.Upload(texture, piece.x, piece.y, bitmap);
    if (piece.width == texture.width || piece.height == texture.height) return;
    // What lay around it before must not shine through at its edges.
    int left = std::max(piece.x - 1, 0), top = std::max(piece.y - 1, 0), right = piece.x + piece.width, bottom = piece.y + piece.height;
    auto clear = [&](int x, int y, int width, int height) { canvas.Upload(texture, x, y, Bitmap(width, height, bitmap.channels)); };
    if (piece.y > 0) clear(left, top, right - left, 1);
    if (piece.x > 0) clear(left, top, 1, bottom - top);
    clear(right, top, 1, bottom + 1 - top);
    clear(left, bottom, right - left, 1);
}

bool Atlas::Paint(Canvas& canvas)
{
    if (m_Fresh.empty()) return false;
    std::vector<std::shared_ptr<Piece>> pieces, apart;
    for (auto& weak : m_Fresh)
        if (auto piece = weak.lock()) {
            m_All.push_back(weak);
            (piece->m_Alone ? apart : pieces).push_back(std::move(piece));
        }
    m_Fresh.clear();

    // Vector pictures take a millisecond or two each: a new screen's are drawn side by side.
    std::vector<Bitmap> bitmaps(apart.size());
    std::atomic<std::size_t> next = 0;
    auto work = [&] {
        for (std::size_t i; (i = next++) < apart.size();) bitmaps[i] = apart[i]->m_Paint();
    };
    std::vector<std::thread> helpers(std::min({apart.size() / 3, std::size_t(std::thread::hardware_concurrency()), std::size_t(4)}));
    for (auto& helper : helpers) helper = std::thread(work);
    for (auto& piece : pieces) Upload(canvas, *piece, piece->m_Paint());
    work();
    for (auto& helper : helpers) helper.join();
    for (std::size_t i = 0; i < apart.size(); ++i) Upload(canvas, *apart[i], bitmaps[i]);
    return true;
}

void Atlas::PaintAgain()
{
    m_Fresh.insert(m_Fresh.end(), m_All.begin(), m_All.end());
    m_All.clear();
    for (auto& page : m_Pages) page->texture.handle = 0;
}

bool Atlas::Tidy(Canvas* canvas)
{
    std::erase_if(m_All, [](auto& piece) { return piece.expired(); });
    return std::erase_if(m_Pages, [&](auto& page) {
        if (page->pieces > 0) return false;
        if (canvas) canvas->Release(page->texture);
        return true;
    }) > 0;
}

const Piece& Atlas::White()
{
    if (!m_White)
        m_White = Take(4, 4, 1, [] {
            Bitmap white(4, 4, 1);
            white.pixels.assign(16, 255);
            return white;
        }, false);
    return *m_White;
}

std::size_t Atlas::Bytes() const
{
    std::size_t bytes = 0;
    for (auto& page : m_Pages)
        bytes += std::size_t(page->texture.width) * std::size_t(page->texture.height) * std::size_t(page->texture.channels);
    return bytes;
}
