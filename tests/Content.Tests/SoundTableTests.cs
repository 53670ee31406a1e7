using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;
using Engine;
using QVFW;

namespace Game.Tests.Content;

/// <summary>Each scene has a table of its own for the sounds that may be asked for in it.</summary>
public sealed class SoundTableTests
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    /// <summary>Cats are trained from the season and dishes improved from the guild match. Links lead on to all other dialogs.</summary>
    [Theory]
    [InlineData("Davo3V")]
    [InlineData("Cooking")]
    [InlineData("LevelScene")]
    [InlineData("GuildMatchScene")]
    [InlineData("StallMatchScene")]
    [InlineData("ShopCompetitionScene")]
    [InlineData("RareviZudiriMatchScene")]
    public void The_hubs_dialogs_are_heard_wherever_they_open(string scene)
    {
        var asked = typeof(SoundAudio3DEnum).GetFields().Select(field => (string)field.GetRawConstantValue()!)
            .Except([SoundAudio3DEnum.No_Sound, SoundAudio3DEnum.Davo3V_Music]);
        Assert.Empty(asked.Except(SoundsOf(scene)!));
    }

    /// <summary>The code of a scene lies in a namespace of its name.</summary>
    [Fact]
    public void What_a_scenes_code_plays_by_name_is_in_its_table()
    {
        var sounds = new SoundLibrary(GameContent.Index).Paths.ToHashSet();
        Type[] games = [typeof(Davo3VScene.MainView), typeof(LevelScene.LevelMainUIForm), typeof(CookingScene.CookingGame),
            typeof(ShopCompetitionScene.CompetResultUIForm)];
        var missing = new SortedSet<string>(StringComparer.Ordinal);
        int found = 0;
        foreach (var type in games.SelectMany(game => game.Assembly.GetTypes()))
        {
            string scene = type.Namespace switch { "Davo3VScene" => "Davo3V", "CookingScene" => "Cooking", var name => name ?? "" };
            if (SoundsOf(scene) is not { } known)
                continue;

            string[] played = [.. type.GetMethods(Own).SelectMany(PlayedIn).Where(text => sounds.Contains(ContentIndex.Normalize(text)))];
            found += played.Length;
            missing.UnionWith(played.Except(known).Select(sound => $"{scene}: {sound} in {type.Name}"));
        }

        Assert.Empty(missing);
        Assert.InRange(found, 10, int.MaxValue);
    }

    /// <summary>The names of sounds that stand in a method's calls to play them.</summary>
    private static IEnumerable<string> PlayedIn(MethodInfo method)
    {
        var texts = new List<string>();
        foreach (var (kind, token) in ByteCode.TokensIn(method.GetMethodBody()?.GetILAsByteArray() ?? []))
        {
            if (kind == OperandType.InlineString)
                texts.Add(method.Module.ResolveString(token));
            if (kind != OperandType.InlineMethod)
                continue;

            foreach (string text in IsPlayer(method, token) ? texts : [])
                yield return text;

            texts.Clear();
        }
    }

    private static bool IsPlayer(MethodInfo method, int token)
    {
        var called = method.Module.ResolveMethod(token, method.DeclaringType!.GetGenericArguments(), method.GetGenericArguments())!;
        return called.DeclaringType == typeof(AudioComponent);
    }

    /// <summary>The names in a scene's table; null for what is no scene.</summary>
    private static string[]? SoundsOf(string scene)
    {
        if (GameContent.Index.ReadText($"{scene}/Config/AudioConfigInfo") is not { } text)
            return null;

        using var table = JsonDocument.Parse(text);
        return [.. table.RootElement.GetProperty("ConfigInfo").EnumerateArray().Select(row => row.GetProperty("Key").GetString()!)];
    }
}
