// The drawing limit of this machine: a frame like a run's, drawn with no engine around it.

#include "engine/platform/Screen.h"
#include "engine/render/gl/Attributes.h"
#include "engine/render/gl/RenderTarget.h"

#include <CLI/CLI.hpp>
#include <fmt/format.h>

#include <chrono>
#include <numbers>

using namespace Quenlo::Engine;

namespace {

constexpr int FrameCount = 200;

// The text starts right after the bracket because `#version` has to be on the first line. The w of
// the position is the distance, so the division by it gives the perspective. Depth runs from -1 at
// a distance of about 0.3 to 1 at 300. The road sinks with the square of the distance, by 8 units
// at 100, and fades towards blue.
constexpr const char* VertexShader = R"(#version 300 es
layout(location = 0) in vec3 point;
uniform vec4 centerAndRadius;
out vec3 color;
void main() {
    vec3 world = point * centerAndRadius.w + centerAndRadius.xyz;
    world.y -= 0.0008 * world.z * world.z;
    color = mix(vec3(0.9, 0.6, 0.3) * (0.6 + 0.4 * point.y), vec3(0.6, 0.8, 1.0), world.z / 120.0);
    gl_Position = vec4(world.x * 2.5, world.y * 1.4, world.z * 1.002 - 0.6, world.z);
})";

constexpr const char* FragmentShader = R"(#version 300 es
precision highp float;
in vec3 color;
out vec4 outColor;
void main() { outColor = vec4(color, 1); })";

/// A road of equal balls, in three lanes, that leads away from the eye.
class BallRoad {
public:
    BallRoad(int triangles, int balls) : balls(balls) {
        UseProgram();
        // A ball of n by n cells has 2 * n * n triangles. For 100000 triangles and 100 balls, n is
        // sqrt(500) cut to 22, which gives 968 a ball and 96800 in all. The least is 3 cells, or
        // 18 triangles a ball, however few were asked for. `balls` must not be 0; the command line
        // sees to that.
        UploadBall(std::max(3, static_cast<int>(std::sqrt(triangles / balls / 2.0))));
        glEnable(GL_DEPTH_TEST);
        glEnable(GL_CULL_FACE);
    }

    // Relies on the program and buffers that the constructor set up still being the current ones,
    // as it binds nothing itself.
    void Draw() const {
        constexpr float Spacing = 4, Nearest = 6, Length = 100, Radius = 2.5f;
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        for (int ball = 0; ball < balls; ++ball) {
            // Balls 0, 1 and 2 go to the lanes -1, 0 and 1, and so on; the middle lane lies 4
            // units lower.
            const int lane = ball % 3 - 1;
            // `Length` is a float, so the product is divided without cutting: ball 25 of 50 stands
            // at 6 + 50 = 56. The nearest come first, so the depth test can reject what they hide.
            glUniform4f(placement, lane * Spacing, lane == 0 ? -Spacing : 0, Nearest + Length * ball / balls, Radius);
            glDrawElements(GL_TRIANGLES, indexCount, GL_UNSIGNED_INT, nullptr);
        }
        // Waits until the graphics work is done. Without it the caller would time little more than
        // the handing over of the commands.
        glFinish();
    }

private:
    void UseProgram() {
        for (const auto& [kind, text] :
             {std::pair{GL_VERTEX_SHADER, VertexShader}, {GL_FRAGMENT_SHADER, FragmentShader}}) {
            const GLuint stage = glCreateShader(kind);
            glShaderSource(stage, 1, &text, nullptr);
            glCompileShader(stage);
            glAttachShader(program.GetName(), stage);
        }
        glLinkProgram(program.GetName());
        glUseProgram(program.GetName());
        placement = glGetUniformLocation(program.GetName(), "centerAndRadius");
    }

    void UploadBall(int cells) {
        std::vector<glm::vec3> points;
        std::vector<int> corners;
        // Rows and columns run one past the cells, so 3 cells need 16 points. The last column
        // repeats the places of the first to close the ball, and only points with a neighbour to
        // the right and below start a cell.
        for (int row = 0; row <= cells; ++row) {
            for (int column = 0; column <= cells; ++column) {
                const float round = 2 * std::numbers::pi_v<float> * column / cells;
                const float down = std::numbers::pi_v<float> * row / cells;
                const int here = static_cast<int>(points.size());
                const int below = here + cells + 1;
                points.emplace_back(std::cos(round) * std::sin(down), std::cos(down), std::sin(round) * std::sin(down));
                // Seen from outside, the corners run counterclockwise, which OpenGL takes as the
                // front by default. In the other order, culling would remove the side that faces
                // the eye.
                if (row < cells && column < cells)
                    corners.insert(corners.end(), {here, below, here + 1, here + 1, below, below + 1});
            }
        }
        FillBuffer(vertices, GL_ARRAY_BUFFER, points, GL_STATIC_DRAW);
        FillBuffer(indices, GL_ELEMENT_ARRAY_BUFFER, corners, GL_STATIC_DRAW);
        PointAttribute(PositionAttribute, 3, GL_FLOAT, 0, 0);
        indexCount = static_cast<GLsizei>(corners.size());
    }

    int balls;
    GlObject program{GlObject::Kind::Program};
    GlObject vertices;
    GlObject indices;
    GLint placement = 0;
    GLsizei indexCount = 0;
};

} // namespace

int main(int argc, char** argv) {
    int triangles = 0;
    int draws = 0;
    int samples = 0;
    CLI::App commandLine("Prints the median milliseconds of a frame that is drawn without the engine.", "bare-loop");
    commandLine.add_option("triangles", triangles)->required()->check(CLI::PositiveNumber);
    commandLine.add_option("draws", draws)->required()->check(CLI::PositiveNumber);
    commandLine.add_option("samples", samples, "To a pixel; 0 is no smoothing");
    CLI11_PARSE(commandLine, argc, argv);

    RenderTarget target;
    target.Bind({Screen::DefaultWidth, Screen::DefaultHeight}, samples);
    const BallRoad road(triangles, draws);
    std::vector<double> costs(FrameCount);
    for (double& cost : costs) {
        const auto start = std::chrono::steady_clock::now();
        road.Draw();
        cost = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    }
    // OpenGL keeps an error until it is asked for, so one question after the loop can also find
    // one from the setup, such as the use of a program that did not link. It comes before the
    // printing, so that no figure appears for a failed drawing.
    if (glGetError() != GL_NO_ERROR) {
        fmt::print(stderr, "bare-loop: the graphics driver reports an error\n");
        return EXIT_FAILURE;
    }
    std::ranges::sort(costs);
    // The upper of the two middle values, the 101st of 200. A few slow frames hardly move it.
    fmt::print("{:.3f}\n", costs[costs.size() / 2]);
}
