#include "engine/Canvas.h"
#include "engine/DrawList.h"
#include <SDL.h>
#include <SDL_opengles2.h>
#include <algorithm>
#include <array>
#include <cstring>

namespace {

// The few functions that are needed exist in OpenGL 2, in OpenGL ES 2 and in all that came later.
struct Gl {
    // clang-format off
#define GL_FUNCTIONS(X) \
    X(ActiveTexture) X(AttachShader) X(BindAttribLocation) X(BindBuffer) X(BindFramebuffer) X(BindTexture) X(BlendFunc) \
    X(BufferData) X(BufferSubData) X(CheckFramebufferStatus) X(Clear) X(ClearColor) X(CompileShader) X(CreateProgram) \
    X(CreateShader) X(DeleteFramebuffers) X(DeleteTextures) X(Disable) X(DrawElements) X(Enable) \
    X(EnableVertexAttribArray) X(FramebufferTexture2D) X(GenBuffers) X(GenFramebuffers) X(GenTextures) X(GetProgramiv) \
    X(GetString) X(GetUniformLocation) X(LinkProgram) X(PixelStorei) X(ReadPixels) X(ShaderSource) X(TexImage2D) \
    X(TexParameteri) X(TexSubImage2D) X(Uniform1i) X(Uniform2f) X(UseProgram) X(VertexAttribPointer) X(Viewport)
// clang-format on
#define X(name) decltype(&gl##name) name = nullptr;
    GL_FUNCTIONS(X)
#undef X
    bool Load()
    {
        bool all = true;
#define X(name) all = (name = reinterpret_cast<decltype(name)>(SDL_GL_GetProcAddress("gl" #name))) && all;
        GL_FUNCTIONS(X)
#undef X
        return all;
    }
};

const char* const VertexSource = R"(
attribute vec2 place; attribute vec2 uv; attribute vec4 color; attribute vec4 effect;
uniform vec2 scale;
varying vec2 at; varying vec4 tint; varying vec4 how;
void main() {
    gl_Position = vec4(place.x * scale.x - 1.0, (place.y * abs(scale.y) - 1.0) * sign(scale.y), 0.0, 1.0);
    at = uv;
    tint = vec4(color.rgb * color.a, color.a);
    how = vec4(effect.x / 255.0, effect.y / 64.0, effect.z, effect.w);
})";

const char* const FragmentStart = R"(
#ifdef GL_ES
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
#endif
varying vec2 at; varying vec4 tint; varying vec4 how;
)";

const char* const FragmentEnd = R"(
void main() {
    vec4 c = Sample();
    float light = step(1.5, how.w);
    c = mix(c, c.aaaa, how.w - 2.0 * light) * tint;
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), how.x) * how.y;
    gl_FragColor = vec4(min(c.rgb, vec3(c.a)), c.a * (1.0 - light));
})";

// A shader can't choose a texture by number on every device, so the choice is spelt out for as many as the batch has.
std::string SampleSource(int textures)
{
    std::string uniforms, choice = "vec4 Sample() {\n";
    for (int i = 0; i < textures; ++i) {
        std::string n = std::to_string(i);
        uniforms += "uniform sampler2D texture" + n + ";\n";
        if (i + 1 < textures) choice += "if (how.z < " + n + ".5) ";
        choice += "return texture2D(texture" + n + ", at);\n";
    }
    return uniforms + choice + "}\n";
}

class GlCanvas final : public Canvas {
public:
    explicit GlCanvas(SDL_Window* window) : m_Window(window) {}
    ~GlCanvas() override
    {
        if (m_Context) SDL_GL_DeleteContext(m_Context);
    }

    std::string Open()
    {
        m_Context = SDL_GL_CreateContext(m_Window);
        if (!m_Context) return SDL_GetError();
        if (!gl.Load()) return "OpenGL lacks functions";
        auto* renderer = reinterpret_cast<const char*>(gl.GetString(GL_RENDERER));
        if (renderer && std::strstr(renderer, "llvmpipe") && !SDL_GetHint(SDL_HINT_RENDER_DRIVER)) return "OpenGL has no graphics card";
        SDL_GL_SetSwapInterval(1);
        gl.GenBuffers(2, m_Buffers);
        std::vector<std::uint16_t> corners;
        corners.reserve(QuadsPerCall * 6);
        for (int quad = 0; quad < QuadsPerCall; ++quad)
            for (int corner : {0, 1, 2, 0, 2, 3}) corners.push_back(std::uint16_t(quad * 4 + corner));
        gl.BindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_Buffers[1]);
        gl.BufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(corners.size() * 2), corners.data(), GL_STATIC_DRAW);
        gl.BindBuffer(GL_ARRAY_BUFFER, m_Buffers[0]);
        for (GLuint i = 0; i < 4; ++i) gl.EnableVertexAttribArray(i);
        gl.Disable(GL_DEPTH_TEST);
        gl.Enable(GL_BLEND);
        gl.BlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        gl.PixelStorei(GL_UNPACK_ALIGNMENT, 1);
        gl.PixelStorei(GL_PACK_ALIGNMENT, 1);
        return Program(1).name ? "" : "OpenGL refuses the shader";
    }

    void Upload(Texture& texture, int x, int y, const Bitmap& bitmap) override
    {
        SDL_GL_MakeCurrent(m_Window, m_Context);
        GLenum format = texture.channels == 4 ? GL_RGBA : GL_ALPHA;
        if (!texture.handle) {
            gl.GenTextures(1, &texture.handle);
            gl.BindTexture(GL_TEXTURE_2D, texture.handle);
            for (GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) gl.TexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
            for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) gl.TexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
            Bitmap clear(texture.width, texture.height, texture.channels);
            gl.TexImage2D(GL_TEXTURE_2D, 0, GLint(format), texture.width, texture.height, 0, format, GL_UNSIGNED_BYTE, clear.pixels.data());
        }
        gl.BindTexture(GL_TEXTURE_2D, texture.handle);
        gl.TexSubImage2D(GL_TEXTURE_2D, 0, x, y, bitmap.width, bitmap.height, format, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    }

    void Release(Texture& texture) override
    {
        if (!texture.handle) return;
        SDL_GL_MakeCurrent(m_Window, m_Context);
        gl.DeleteTextures(1, &texture.handle);
        texture.handle = 0;
    }

    void Show(const DrawList& list, std::span<const Changes::Box>) override
    {
        SDL_GL_MakeCurrent(m_Window, m_Context);
        Draw(list, 1);
        SDL_GL_SwapWindow(m_Window);
    }

    Bitmap Picture(const DrawList& list) override
    {
        SDL_GL_MakeCurrent(m_Window, m_Context);
        Texture target{list.width, list.height};
        GLuint frame = 0;
        Upload(target, 0, 0, Bitmap());
        gl.GenFramebuffers(1, &frame);
        gl.BindFramebuffer(GL_FRAMEBUFFER, frame);
        gl.FramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.handle, 0);
        Bitmap picture;
        if (gl.CheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE) {
            picture = Bitmap(list.width, list.height, 4);
            Draw(list, -1); // upside down, as ReadPixels begins at the bottom
            gl.ReadPixels(0, 0, list.width, list.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
        }
        gl.BindFramebuffer(GL_FRAMEBUFFER, 0);
        gl.DeleteFramebuffers(1, &frame);
        Release(target);
        return picture;
    }

private:
    static constexpr int QuadsPerCall = 16384; // as far as 16-bit indices reach
    struct Shader {
        GLuint name = 0;
        GLint scale = 0;
    };

    const Shader& Program(int textures)
    {
        Shader& shader = m_Programs[std::size_t(textures)];
        if (shader.name) return shader;
        GLuint program = gl.CreateProgram();
        std::string fragment = FragmentStart + SampleSource(textures) + FragmentEnd;
        for (auto [kind, text] : {std::pair{GL_VERTEX_SHADER, VertexSource}, std::pair{GL_FRAGMENT_SHADER, fragment.c_str()}}) {
            GLuint part = gl.CreateShader(GLenum(kind));
            gl.ShaderSource(part, 1, &text, nullptr);
            gl.CompileShader(part);
            gl.AttachShader(program, part);
        }
        GLuint index = 0;
        for (const char* name : {"place", "uv", "color", "effect"}) gl.BindAttribLocation(program, index++, name);
        gl.LinkProgram(program);
        GLint linked = 0;
        gl.GetProgramiv(program, GL_LINK_STATUS, &linked);
        if (!linked) return shader;
        gl.UseProgram(program);
        for (int i = 0; i < textures; ++i) gl.Uniform1i(gl.GetUniformLocation(program, ("texture" + std::to_string(i)).c_str()), i);
        shader = {program, gl.GetUniformLocation(program, "scale")};
        return shader;
    }

    void Draw(const DrawList& list, float up)
    {
        gl.Viewport(0, 0, list.width, list.height);
        gl.ClearColor(list.background.r, list.background.g, list.background.b, list.background.a);
        gl.Clear(GL_COLOR_BUFFER_BIT);
        std::size_t corners = std::size_t(list.quads) * 4, at = 0;
        std::array<std::size_t, 4> start{};
        const std::pair<const void*, std::size_t> streams[] = {
            {list.place.data(), 8}, {list.uv.data(), 4}, {list.color.data(), 4}, {list.effect.data(), 4}};
        gl.BindBuffer(GL_ARRAY_BUFFER, m_Buffers[0]);
        gl.BufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners * 20), nullptr, GL_STREAM_DRAW);
        for (std::size_t i = 0; i < 4; ++i) {
            start[i] = at;
            if (corners) gl.BufferSubData(GL_ARRAY_BUFFER, GLintptr(at), GLsizeiptr(corners * streams[i].second), streams[i].first);
            at += corners * streams[i].second;
        }
        for (const DrawList::Batch& batch : list.batches) {
            const Shader& shader = Program(batch.textures);
            gl.UseProgram(shader.name);
            gl.Uniform2f(shader.scale, 2.f / float(list.width), -up * 2.f / float(list.height));
            for (int i = batch.textures; i-- > 0;) {
                gl.ActiveTexture(GLenum(GL_TEXTURE0 + i));
                gl.BindTexture(GL_TEXTURE_2D, batch.texture[std::size_t(i)]->handle);
            }
            for (std::uint32_t first = batch.first; first < batch.end; first += QuadsPerCall) {
                auto offset = [&](std::size_t stream) {
                    return reinterpret_cast<const void*>(start[stream] + std::size_t(first) * 4 * streams[stream].second);
                };
                gl.VertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, 8, offset(0));
                gl.VertexAttribPointer(1, 2, GL_UNSIGNED_SHORT, GL_TRUE, 4, offset(1));
                gl.VertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, 4, offset(2));
                gl.VertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, GL_FALSE, 4, offset(3));
                gl.DrawElements(
                    GL_TRIANGLES, GLsizei(std::min<std::uint32_t>(batch.end - first, QuadsPerCall) * 6), GL_UNSIGNED_SHORT, nullptr);
            }
        }
    }

    SDL_Window* m_Window;
    SDL_GLContext m_Context = nullptr;
    Gl gl;
    GLuint m_Buffers[2] = {};
    std::array<Shader, DrawList::TexturesPerBatch + 1> m_Programs;
};

}

std::unique_ptr<Canvas> MakeGlCanvas(SDL_Window* window, std::string& failure)
{
    auto canvas = std::make_unique<GlCanvas>(window);
    failure = canvas->Open();
    if (!failure.empty()) return nullptr;
    return canvas;
}
