// A line round a model's silhouette. Append it to the model's materials.
#pragma keywords SKINNED
#pragma queue 2010
#pragma cull Front

#ifdef VERTEX
#include "include/world.glsl"

uniform float _Width = 0.035;  // World units.
uniform float _Floor = -1000;  // The height of what the model stands on.

// The swollen copy is moved away from the camera by this many widths, which hides the lines inside the silhouette.
const float SetBack = 24.0;

void main() {
    mat3x4 toWorld = ObjectToWorld();
#ifdef SKINNED
    vec3 swell = Unit(vec4(aSwell, 0.0) * toWorld);
#else
    vec3 swell = WorldNormal(toWorld);
#endif
    vec3 world = Bend(WorldPosition(toWorld) + swell * _Width);
    vec3 away = Unit(world - _CameraPosition);
    // It stays above the floor, which would hide the line round the feet.
    float toFloor = (world.y - _Floor) / max(-away.y, 0.001);
    vec4 behind = ToClip(world + away * min(SetBack * _Width, toFloor));
    // Only its depth is taken: an orthographic camera would see the copy move sideways too.
    gl_Position = ToClip(world);
    gl_Position.z = behind.z * (gl_Position.w / behind.w);
}
#endif

#ifdef FRAGMENT
uniform vec4 _Color = vec4(1);

void main() {
    outColor = _Color;
}
#endif
