/*
 * Puts a judge, or a cat on the left side alone, onto the stage.
 */
namespace ShopCompetitionScene;

public sealed partial class Match3dMgr
{
    [PublicAPI]
    public void CreatJudge(string judgeID) => matchCyc3D.CreatJudge(judgeID);

    [PublicAPI]
    public void TestCreatCat(string cat1ID) => matchCyc3D.CreatCat(MatchCyc3D.Left, cat1ID);
}
