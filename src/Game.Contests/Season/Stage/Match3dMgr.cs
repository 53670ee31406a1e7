using Engine;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>Passes the screens' calls for player and opponent on to the judging stage, which only knows left and right.</summary>
public sealed partial class Match3dMgr : SingletonMono<Match3dMgr>
{
    public MatchCyc3D matchCyc3D { get; set; } = null!;

    [NotASetting]
    public bool IsJudgeFinish { get; set; }

    /// <summary>Clears the stage for a new match.</summary>
    public void Init()
    {
        matchCyc3D.judgeIndex = 0;
        IsJudgeFinish = false;
        DestroyChild();
    }

    public void CreatCat(string cat1ID, string cat2ID)
    {
        matchCyc3D.CreatCat(MatchCyc3D.Right, cat1ID);
        matchCyc3D.CreatCat(MatchCyc3D.Left, cat2ID);
    }

    public void CreateZodizi(string zodizi1ID, string zodizi2ID)
    {
        matchCyc3D.CreatZodizi(MatchCyc3D.Right, zodizi1ID);
        matchCyc3D.CreatZodizi(MatchCyc3D.Left, zodizi2ID);
    }

    public void CreareFood(string food1ID, string food2ID)
    {
        matchCyc3D.CreateFood(MatchCyc3D.Right, food1ID);
        matchCyc3D.CreateFood(MatchCyc3D.Left, food2ID);
    }

    /// <param name="place">The match's result: with 1 the player has won, who stands on the right.</param>
    public void ShowResult(int place, bool isCat) => matchCyc3D.Judge(place == 1 ? MatchCyc3D.Right : MatchCyc3D.Left, isCat);

    public void DestroyChild() => matchCyc3D.DestroyChild();

    public void Show() => Object.ActiveSelf = true;

    public void Hide() => Object.ActiveSelf = false;
}
