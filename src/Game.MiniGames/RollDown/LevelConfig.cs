using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace RollDownScene;

/// <summary>One level: its balls and its tower. The blocks of the tower are drawn anew for each opening.</summary>
public sealed class LevelConfig
{
    public const string Folder = "RollDownScene/Config/levelConfig";
    public const string Prefix = "level";

    [JsonIgnore]
    public string name = "";

    /// <summary>How many balls lie on the tower, one or two.</summary>
    public int charactorCount = 1;

    /// <summary>
    /// The first ball: its template, its mass (5 is light), its place and its size. The second one follows in the same way.
    /// </summary>
    public int CharactorId1;
    public int charactorMass1 = 5;
    public Vector2 charactorPos1;
    public Vector2 charactorScale1 = Vector2.One;

    public int CharactorId2;
    public int charactorMass2 = 5;
    public Vector2 charactorPos2;
    public Vector2 charactorScale2 = Vector2.One;
    public float friction = 0.5f;
    public int totalfloor = 30; // rows of blocks
    public string cteateRule = "5,5,5,5,4,4,3,3"; // heights of slabs to draw from
    public List<string> EndlessRule = [];

    /// <summary>The number in the name of a level's file; 0 for another name.</summary>
    public static int NumberOf(string name) =>
        name.Length > Prefix.Length && int.TryParse(name[Prefix.Length..], out int number) ? number : 0;

    /// <summary>Null for a text that is no level which can be built.</summary>
    public static LevelConfig? Read(string name, string json)
    {
        try
        {
            var level = JsonSerializer.Deserialize(json, LevelConfigFormat.Default.LevelConfig);
            level?.name = name;
            return level is { totalfloor: > 0, charactorCount: > 0, cteateRule: { } rule }
                && level.Balls().All(ball => ball is { Mass: > 0, Scale: { X: > 0, Y: > 0 } })
                && rule.Split(',').All(height => int.TryParse(height, out int rows) && rows > 0) ? level : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this, LevelConfigFormat.Default.LevelConfig);

    /// <summary>The one or two balls; a heavy one takes the heavy form of its template.</summary>
    public (int Key, int Mass, Vector2 Position, Vector2 Scale)[] Balls()
    {
        var first = (KeyOf(CharactorId1, charactorMass1), charactorMass1, charactorPos1, charactorScale1);
        var second = (KeyOf(CharactorId2, charactorMass2), charactorMass2, charactorPos2, charactorScale2);
        return charactorCount > 1 ? [first, second] : [first];
    }

    /// <summary>The first templates are light balls, and the next ones the same balls once more, but heavy.</summary>
    private static int KeyOf(int id, int mass)
    {
        const int LightTemplates = 5;
        bool takesHeavyOne = mass > CharactorBall.LightMass && id < LightTemplates;
        return takesHeavyOne ? id + LightTemplates : id;
    }
}

/// <summary>Written when the game is built. Otherwise the first level would wait until the mapper is compiled.</summary>
[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LevelConfig))]
internal sealed partial class LevelConfigFormat : JsonSerializerContext;
