using Engine;
using LevelScene;

/// <summary>The front of the match-3 board, as the screens around it use it.</summary>
public abstract class Match3 : Component
{
    public readonly record struct Celldata(int type, int kid, int ice, int honey);

    public abstract long[] need { get; }

    public abstract bool gameover { get; }

    public abstract int maxX { get; }

    public abstract int maxY { get; }

    public abstract float cellSpacing { get; }

    public abstract Celldata[,] cell { get; }

    public abstract SceneObject?[,] cellobj { get; }

    public abstract SceneObject?[,] cellobj2 { get; }

    public abstract RequreTagMgr1 requre1 { get; }

    public static bool CanLoad(int level) => World.Current.Content.Find($"MatchLevel/{level}", ContentKind.Text) != null;

    public abstract bool GameStart(int mode, PlayGameData? data, int TipType, float Multiple);

    public abstract void SelectRequire1(string id, List<SelectOwneRequireInfo> values);

    public abstract void SelectRequire2(string id, List<SelectOwneRequireInfo> values);

    public abstract void SelectRequire3(string id, List<SelectOwneRequireInfo> values);

    public abstract void GamePlay(List<SelectOwneRequireInfo>? zodizis, List<SelectOwneRequireInfo>? foods, List<SelectOwneRequireInfo>? cats);

    public abstract void AddStep(int steps);

    public abstract void SetExtraReq(string? extra);
}
