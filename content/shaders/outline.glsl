// A line round a model's silhouette. Append it to the model's materials.
#pragma keywords SKINNED
#pragma queue 2010
#pragma cull Front

#ifdef VERTEX
#include "include/world.glsl"

uniform float _Width = 0.035;  // World units.

// The swollen copy is moved away from the camera by this many widths, which hides the lines inside the silhouette.
const float SetBack = 4.0;

void main() {
    mat3x4 toWorld = ObjectToWorld();
    vec3 world = Bend(WorldPosition(toWorld) + WorldNormal(toWorld) * _Width);
    gl_Position = ToClip(world + Unit(world - _CameraPosition) * (SetBack * _Width));
}
#endif

#ifdef FRAGMENT
uniform vec4 _Color = vec4(1);

void main() {
    outColor = _Color;
}
#endif
