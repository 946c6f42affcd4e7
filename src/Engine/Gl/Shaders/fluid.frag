#version 330 core

// One step of a slow fluid: colours drift along a flow that turns with time, spread a little, fade, and take in what was captured.

in vec4 tint;
in vec2 uv;

uniform sampler2D picture;
uniform sampler2D _CaptureTex;
uniform float time;

out vec4 result;

void main()
{
    vec2 texel = 1.0 / vec2(textureSize(picture, 0));
    vec2 flow = vec2(sin(uv.y * 9.0 + time * 0.7), cos(uv.x * 7.0 - time * 0.5)) * texel * 1.5;
    vec2 from = uv - flow;
    vec4 around = texture(picture, from + vec2(texel.x, 0)) + texture(picture, from - vec2(texel.x, 0))
        + texture(picture, from + vec2(0, texel.y)) + texture(picture, from - vec2(0, texel.y));
    vec4 drifted = mix(texture(picture, from), around * 0.25, 0.35) * 0.995;
    result = max(drifted, texture(_CaptureTex, uv) * 0.98) * tint;
}
