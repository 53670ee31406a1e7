using Gloabal;
using QVFW;

namespace LevelScene;

/// <summary>The parameters of one play. The board reads them once, when it is set up.</summary>
public class PlayGameData
{
    public int level; // counted on over all maps; names the board's file
    public string landscape = ""; // the path of the picture behind the counter; empty for boards that are played in the cafe
    public string counter = ""; // the counter's colours there

    public string visitorId = "";
    public int step;

    /// <summary>Copied from the table of stalls, like <see cref="effectCount"/>. The board reads neither.</summary>
    public int clearcount;

    public int winScore; // the score to beat in a stall duel
    public int newObstacle; // the code of an obstacle that is explained before the first move
    public int effectCount;

    /// <summary>
    /// A guest asks for three things, the third of which is a cat, and names one or two labels for each. So "requireType2Require1Label" is
    /// the first label of the second thing, by its id. Its "String" is the label's name on the board, and its "Score" how much of it is
    /// asked for; 0 for a label that isn't there. The board itself doesn't need the kinds.
    /// </summary>
    public RequireType requireType1;

    public int requireType1Require1Label;
    public string? requireType1Require1LabelString;
    public int requireType1Require1LabelScore;
    public int requireType1Require2Label;
    public string? requireType1Require2LabelString;
    public int requireType1Require2LabelScore;
    public RequireType requireType2;
    public int requireType2Require1Label;
    public string? requireType2Require1LabelString;
    public int requireType2Require1LabelScore;
    public int requireType2Require2Label;
    public string? requireType2Require2LabelString;
    public int requireType2Require2LabelScore;
    public RequireType requireType3;
    public int requireType3Require1Label;
    public string? requireType3Require1LabelString;
    public int requireType3Require1LabelScore;
    public int requireType3Require2Label;
    public string? requireType3Require2LabelString;
    public int requireType3Require2LabelScore;

    /// <summary>The scores from which on a level brings one, two and three stars.</summary>
    public int star1Score;
    public int star2Score;
    public int star3Score;

    public int score1; // a count of pieces that is rated easy
    public string extraReq = ""; // "33" starts with a bomb

    /// <summary>The parameters that a row of the level table describes.</summary>
    public static PlayGameData ConstractPlayGameData(LevelSourceInfo row, int level, string extraReq = "")
    {
        var data = new PlayGameData
        {
            level = level,
            landscape = ChapterProgress.LandscapeOf(row.map, row.bigLevel),
            counter = ChapterProgress.CounterOf(row.map, row.bigLevel),
            visitorId = row.gameVisitor,
            step = row.step,
            score1 = row.score1,
            extraReq = extraReq,
        };
        (data.requireType1Require1Label, data.requireType1Require1LabelString, data.requireType1Require1LabelScore) =
            Wish(row.Label1, row.label1Score, 0);
        (data.requireType1Require2Label, data.requireType1Require2LabelString, data.requireType1Require2LabelScore) =
            Wish(row.Label1, row.label1Score, 1);
        (data.requireType2Require1Label, data.requireType2Require1LabelString, data.requireType2Require1LabelScore) =
            Wish(row.Label2, row.label2Score, 0);
        (data.requireType2Require2Label, data.requireType2Require2LabelString, data.requireType2Require2LabelScore) =
            Wish(row.Label2, row.label2Score, 1);
        (data.requireType3Require1Label, data.requireType3Require1LabelString, data.requireType3Require1LabelScore) =
            Wish(row.Label3, row.label3Score, 0);
        (data.requireType3Require2Label, data.requireType3Require2LabelString, data.requireType3Require2LabelScore) =
            Wish(row.Label3, row.label3Score, 1);
        (data.star1Score, data.star2Score, data.star3Score) = Rule.StarScores(row.starScore);
        return data;
    }

    private static (int Label, string? Text, int Amount) Wish(string requirement, string amounts, int index)
    {
        string[] labels = requirement.Split('#') is [_, var numbers, ..] ? numbers.Split(',') : [];
        if (index >= labels.Length)
            return default;

        int label = Cell.Number(labels[index]);
        string text = Rule.GetLabelString(LevelSourceDataProxy.GetRequireType(requirement), label);
        return (label, text, Cell.NumberAt(amounts.Split(','), index));
    }
}
