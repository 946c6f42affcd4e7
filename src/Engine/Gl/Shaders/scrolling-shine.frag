#version 330 core

// A slanted band of light runs over the picture again and again. Lengths in canvas units, times in seconds.

in vec4 tint;
in vec2 uv;
in vec4 spot;

uniform sampler2D picture;
uniform float time;
uniform float _Phase;
uniform float _TimeOffset;
uniform float _Speed;
uniform float _Width;
uniform float _Skew;
uniform float _Intensity;

out vec4 result;

void main()
{
    result = texture(picture, uv) * tint;
    float start = min(0, -_Skew * spot.w) - _Width / 2;
    float middle = start + _Speed * mod(time + _TimeOffset, max(_Phase, 0.001));
    float light = smoothstep(_Width / 2, _Width / 4, abs(spot.x - _Skew * spot.y - middle));
    result.rgb += (result.a - result.rgb) * light * _Intensity;
}
