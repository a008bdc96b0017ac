#pragma once
#include "engine/Texture.h"
#include <functional>
#include <memory>
#include <vector>

class Canvas;

// Room on a texture for one picture or character. It is painted when pixels are first wanted and freed with its last holder.
class Piece {
public:
    ~Piece();
    Piece(const Piece&) = delete;

    Texture* texture = nullptr;
    int x = 0, y = 0, width = 0, height = 0;

private:
    friend class Atlas;
    struct Page;
    Piece() = default;
    std::shared_ptr<Page> m_Page;
    std::function<Bitmap()> m_Paint;
    bool m_Alone = false; // may be painted beside others, on any thread
};

// Packs pieces onto few textures, so that few draw calls show everything.
class Atlas {
public:
    explicit Atlas(int pageSize) : m_PageSize(pageSize) {}

    // `paint` gives a bitmap of exactly this size; anyThread: it touches nothing that others use.
    std::shared_ptr<const Piece> Take(int width, int height, int channels, std::function<Bitmap()> paint, bool anyThread);
    bool Paint(Canvas& canvas); // what was taken since the last time; false: nothing
    void PaintAgain();          // paints everything once more, as the canvas has lost its textures
    std::size_t Unpainted() const { return m_Fresh.size(); }
    bool Tidy(Canvas* canvas); // gives up pages that nothing uses; true: there were some
    const Piece& White();      // for plain areas
    std::size_t Bytes() const;

private:
    int m_PageSize;
    std::vector<std::shared_ptr<Piece::Page>> m_Pages;
    std::vector<std::weak_ptr<Piece>> m_Fresh, m_All;
    std::shared_ptr<const Piece> m_White;
};
