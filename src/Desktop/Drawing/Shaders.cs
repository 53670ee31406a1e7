namespace Desktop;

/// <summary>The programs that the GPU runs for models.</summary>
internal static class Shaders
{
    public const int MostMovers = 60;

    private const string Version = "#version 330 core\n";

    /// <summary>Each mover fills three rows: the columns of its matrix.</summary>
    private const string Skin = """
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 joints;
        layout(location = 4) in vec2 picture;
        uniform vec4 movers[180];
        uniform mat4 camera;

        void move(out vec3 position, out vec3 direction)
        {
            int a = int(joints.x) * 3, b = int(joints.y) * 3;
            float weight = joints.z / 255.0;
            vec4 x = mix(movers[a], movers[b], weight), y = mix(movers[a + 1], movers[b + 1], weight),
                z = mix(movers[a + 2], movers[b + 2], weight);
            vec4 p = vec4(place, 1.0);
            position = vec3(dot(x, p), dot(y, p), dot(z, p));
            direction = normalize(vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal)));
        }

        """;

    /// <summary>The light on a surface: what it always gets, and what the sun adds outside of shadows.</summary>
    private const string Shine = """
        uniform vec3 toSun, sun, sky, ground, ahead;
        uniform float unlit;

        void shine(vec3 base, vec3 direction, out vec3 always, out vec3 sunny)
        {
            // A little light along the outline makes surfaces look like felt.
            float rim = 1.0 - abs(dot(direction, ahead));
            vec3 ambient = mix(ground, sky, direction.y * 0.5 + 0.5) + rim * rim * rim * 0.12;
            always = base * mix(ambient, vec3(1.0), unlit);
            sunny = base * sun * smoothstep(-0.02, 0.8, dot(direction, toSun)) * (1.0 - unlit);

            // Bright things give way softly. If red and green reached their end before blue, all cream would turn into yellow.
            vec3 full = always + sunny;
            vec3 over = clamp(full - 0.8, 0.0, 0.4) * (1.0 - unlit);
            vec3 soft = 1.0 - 1.25 * over * over / max(full, 0.8);
            always *= soft;
            sunny *= soft;
        }

        """;

    /// <summary>What corners hand to pixels. Where the processor draws, each number of it costs time in every pixel.</summary>
    private const string Between = """
        #if FINE
        PASSED vec3 base, side;
        #else
        PASSED vec3 always, sunny;
        #endif
        PASSED vec3 shadowPlace;
        PASSED vec2 pictureAt;
        PASSED float opacity;

        """;

    private const string VertexMain = """
        uniform mat4 sunView;
        uniform vec4 tint;
        uniform float percent;

        void main()
        {
            vec3 position, direction;
            move(position, direction);
            gl_Position = camera * vec4(position, 1.0);
            vec3 paint = pow(color.rgb, vec3(1.1)) * tint.rgb;
        #if FINE
            base = paint;
            side = direction;
        #else
            shine(paint, direction, always, sunny);
        #endif
        #if !FINE && !SHADOWED
            always += sunny;
        #endif
            opacity = color.a * tint.a;
            shadowPlace = (sunView * vec4(position + direction * 0.14, 1.0)).xyz * 0.5 + 0.5;
            pictureAt = picture;
        #if PICTURED
            // Throwing pixels away instead would make the renderer work on hidden ones, too.
            gl_ClipDistance[0] = percent + 0.001 - picture.x;
        #endif
        }
        """;

    private const string FragmentMain = """
        uniform sampler2DShadow shadows;
        uniform sampler2D picture;
        uniform float softness, shines;
        uniform sampler2D bakedLight;
        uniform vec4 bakedPlace;
        uniform bool pictured, baked;
        out vec4 result;

        void main()
        {
        #if FINE
            vec3 always, sunny;
            shine(base, normalize(side), always, sunny);
        #endif
        #if SHADOWED
            float lit = 0.0;
            for (int i = 0; i < TAPS; i++)
                for (int j = 0; j < TAPS; j++)
                    lit += textureLod(shadows, vec3(shadowPlace.xy + (vec2(i, j) - float(TAPS - 1) * 0.5) * softness, shadowPlace.z), 0.0);
            result = vec4(always + sunny * lit / float(TAPS * TAPS), 1.0);
        #elif FINE
            result = vec4(always + sunny, 1.0);
        #else
            result = vec4(always, 1.0);
        #endif
        #if PICTURED || CLEAR
            result.a = opacity;
            result.rgb *= mix(1.0, opacity, shines);
        #endif
        #if PICTURED
            if (pictured)
                result *= texture(picture, pictureAt);
            if (baked)
                result.rgb *= texture(bakedLight, pictureAt * bakedPlace.xy + bakedPlace.zw).rgb;
        #endif
        }
        """;

    public static string Vertex(DrawingLevel level, Finish finish) =>
        $"{Switches(level, finish)}#define PASSED out\n{Skin}{Shine}{Between}{VertexMain}";

    public static string Fragment(DrawingLevel level, Finish finish) =>
        $"{Switches(level, finish)}#define PASSED in\n{Shine}{Between}{FragmentMain}";

    private static string Switches(DrawingLevel level, Finish finish) => $"""
        {Version}
        #define TAPS {level.SoftTaps}
        #define FINE {(level.LightPixels ? 1 : 0)}
        #define SHADOWED {(finish is Finish.Shadowed or Finish.Pictured ? 1 : 0)}
        #define CLEAR {(finish == Finish.Clear ? 1 : 0)}
        #define PICTURED {(finish == Finish.Pictured ? 1 : 0)}

        """;

    public const string ShadowVertex = Version + Skin + """
        void main()
        {
            vec3 position, direction;
            move(position, direction);
            gl_Position = camera * vec4(position, 1.0);
        }
        """;

    public const string ShadowFragment = """
        #version 330 core
        void main() { }
        """;
}
