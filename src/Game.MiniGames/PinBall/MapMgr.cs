using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Engine;

namespace PinBallScene;

/// <summary>One object of a map.</summary>
/// <param name="nodeRoot">The node that it lies under: the table's, the rival's, or else the player's.</param>
/// <param name="child">Its name, which begins with that of its template.</param>
public sealed record MapPoision(string nodeRoot, string child, Vector3 position, Vector3 scale, Vector3 euler)
{
    public string Template => child[..(child.IndexOf('_') + 1)];

    public string Node => nodeRoot is MapMgr.TableNode or MapMgr.RivalNode ? nodeRoot : MapMgr.PlayerNode;
}

/// <summary>Loads the maps, draws one that fits the player's record, and builds it.</summary>
public sealed partial class MapMgr : Singleton<MapMgr>
{
    public const string MapFolder = "PinBallScene/Config/LevelConfig";
    public const string TableNode = "Table", RivalNode = "opSite", PlayerNode = "mineSite";

    private const string PropPrefebPath = "PinBallScene/Prefabs/prop/";

    /// <summary>The objects of each map by its number; none for a broken map.</summary>
    public readonly Dictionary<int, List<MapPoision>> mapDict = [];

    /// <summary>The maps' numbers and names by their index, the place in the folder.</summary>
    public readonly List<int> mapIndexDict = [];

    private readonly List<string> mapNames = [];

    private static GameMgr Game => GameMgr.Instance;

    /// <summary>The numbers of the maps that suit a record, the end excluded. The hardest are kept for strong, seasoned players.</summary>
    public static (int First, int End) RangeFor(int matches, float victoryRate) => (matches, victoryRate) switch
    {
        ( < 10, _) or ( >= 30, <= 40) => (0, 10),
        ( < 20, _) or ( >= 30, <= 60) => (0, 20),
        ( < 30, _) or (_, <= 75) => (0, 30),
        _ => (20, int.MaxValue),
    };

    public static SceneObject? InstantiatePrefebs(SceneObject parent, MapPoision entry)
    {
        if (entry.child == TableNode)
            return null;

        var piece = parent.World.Templates.Make(PropPrefebPath + entry.Template, parent);
        piece.Name = entry.child;
        piece.LocalPosition = entry.position;
        piece.LocalAngles = entry.euler;
        piece.LocalScale = entry.scale;
        return piece;
    }

    public void LoadAllFiles()
    {
        var content = World.Current.Content;
        mapDict.Clear();
        mapIndexDict.Clear();
        mapNames.Clear();

        foreach (string name in content.List(MapFolder, ContentKind.Text).Select(path => Path.GetFileName(path)))
        {
            if (NumberOf(name) is not { } number)
                continue;

            LoadSceneXml(name, content.ReadText($"{MapFolder}/{name}") ?? "");
            mapIndexDict.Add(number);
            mapNames.Add($"Map{number}");
        }

        Log.Info($"Pinball maps: {mapDict.Count}");
    }

    public void LoadSceneXml(string name, string text)
    {
        if (NumberOf(name) is not { } number)
            return;

        try
        {
            mapDict[number] = [.. XElement.Parse(text).Elements().Select(element => new MapPoision(
                element.Name.LocalName, (string?)element.Attribute("child") ?? "",
                VectorOf(element, "p"), VectorOf(element, "s"), VectorOf(element, "r")))];
        }
        catch (Exception fault) when (fault is XmlException or FormatException)
        {
            Log.Warn($"{name}: {fault.Message}");
            mapDict[number] = [];
        }
    }

    /// <summary>Draws the index of a map. Where no map suits the record any will do, and at the last even the one to avoid.</summary>
    public int RandomMapIndex(int except = -1)
    {
        var (first, end) = RangeFor(Game.GameCountHistory, Game.MyVictoryRate);
        var others = Enumerable.Range(0, mapIndexDict.Count).Where(index => index != except).ToList();
        var suited = others.FindAll(index => mapIndexDict[index] >= first && mapIndexDict[index] < end);
        var pool = suited.Count > 0 ? suited : others;
        return pool.Count > 0 ? pool[World.Current.Random.Next(pool.Count)] : 0;
    }

    public string GetMapNameByIndex(int index) => mapNames.ElementAtOrDefault(index) ?? mapNames.FirstOrDefault() ?? "关卡错误";

    /// <summary>Builds a map on the live table. False, with the table as it was, for one that can't be played.</summary>
    public bool CreateMaps(int index)
    {
        if (index >= mapIndexDict.Count)
            Game.nMapIndex = index = 0;
        if (mapIndexDict.Count == 0 || !IsPlayable(mapDict[mapIndexDict[index]]))
            return false;

        var map = Main.Instance.Map;
        foreach (var node in map.Children)
            GameMgr.RemoveChilds(node);

        foreach (var entry in mapDict[mapIndexDict[index]])
        {
            if (InstantiatePrefebs(map.Need(entry.Node), entry) is { } piece && entry.Node != TableNode)
                piece.Name += $"_{piece.Index}";
        }

        return true;
    }

    private static bool IsPlayable(List<MapPoision> entries) => entries.TrueForAll(IsSound)
        && entries.Exists(entry => entry.Node == RivalNode) && entries.Exists(entry => entry.Node == PlayerNode);

    /// <summary>Whether the entry has a size and a template that belongs under its node.</summary>
    private static bool IsSound(MapPoision entry)
    {
        if (entry is { Node: TableNode, child: TableNode })
            return true;

        var templates = World.Current.Templates;
        string path = PropPrefebPath + entry.Template;
        if (entry.scale.X * entry.scale.Y == 0 || !templates.Exists(path))
            return false;

        return entry.Node == templates.Get(path)?.Tag switch { Tags.PlayerBall => PlayerNode, Tags.RivalBall => RivalNode, _ => TableNode };
    }

    private static int? NumberOf(string name) => name.Length > 3 && int.TryParse(name.AsSpan(3), out int number) ? number : null;

    private static Vector3 VectorOf(XElement element, string attribute)
    {
        float[] parts = Array.ConvertAll(GameMgr.SplitArray((string?)element.Attribute(attribute) ?? "", ','),
            part => float.Parse(part, CultureInfo.InvariantCulture));
        return parts.Length == 3 && parts.All(float.IsFinite)
            ? new Vector3(parts)
            : throw new FormatException($"\"{attribute}\" is no vector");
    }
}
