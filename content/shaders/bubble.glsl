// A soap bubble: clear in the middle and bright at the rim, with a glint and bands of light that climb it.
#pragma queue 3000
#pragma blend Alpha
#pragma depth_write off

varying vec4 vColor;

#ifdef VERTEX
#include "include/world.glsl"

uniform vec4 _Color = vec4(0.3, 0.8, 1, 1);

void main() {
    mat3x4 toWorld = ObjectToWorld();
    vec3 world = Bend(WorldPosition(toWorld));
    gl_Position = ToClip(world);

    vec3 normal = WorldNormal(toWorld);
    vec3 toCamera = Unit(_CameraPosition - world);
    float edge = 1.0 - clamp(dot(normal, toCamera), 0.0, 1.0);
    float band = smoothstep(0.6, 1.0, sin(normal.y * 5.0 - _Clock * 4.0));
    float glint = smoothstep(0.95, 1.0, dot(normal, Unit(toCamera + vec3(-1.6, 0.9, 0.0))));
    float shine = max(edge * edge * edge, glint);
    vColor = vec4(mix(_Color.rgb, vec3(1.0), shine), 0.02 + 0.1 * band + 1.1 * edge * edge + 0.6 * glint) * aTint;
    vColor.a = min(vColor.a, 1.0) * _Color.a;
}
#endif

#ifdef FRAGMENT
void main() {
    outColor = vColor;
}
#endif
