using ClientDefine.Editor;

namespace Davo3VScene;

/// <summary>What some places of an activity's ranking win. The game shows these rows, and the server mails them.</summary>
[Serializable]
public sealed class RankPrize
{
    public const string Table = "Davo3V/Config/RankPrizeSource";
    public const string Love = nameof(Love);
    public const string Clover = nameof(Clover);

    public string activity = "";
    public int firstPlace;
    public int lastPlace;
    public bool winsTopPrize; // the round's own prize, which the server names
    public string rewards = "";

    /// <summary>What the top prize may be for who has it already: the first of these that the player misses.</summary>
    public string insteadOfTopPrize = "";

    public static List<RankPrize> Of(string activity) =>
        QVFW.TableReader.Read<EditorData<RankPrize>>(Table)?.datas?.FindAll(prize => prize.activity == activity) ?? [];

    public bool Covers(int place) => place >= firstPlace && place <= lastPlace;
}
