/*
 * Fills a scrolling list with one row for each grade from HighestGrade down to 1.
 */
using ClientDefine;
using Engine;
using KVX;

namespace Review;

/// <summary>Lists the grades of the match, the highest first.</summary>
public sealed class MatchLevelHelpDialog : Zodizi.BaseDialog
{
    private const int Grades = (int)MatchRoom.HighestGrade;

    protected override void OnDialogAwake() => AddClick_Close("btn_ok");

    protected override void OnDialogStart() => Object.Need<ListView>("ScrollView").Show(Grades, row =>
    {
        // Rows count from 0, grades from 1. If there were 10 grades, row 2 would show grade 8,
        // numbered 3.
        int grade = Grades - row.Index;
        row.Object.Draw("Image", ResourceManager.GameStore.LoadMatchGradeIcon(grade));
        row.Object.Write("Text", $"{row.Index + 1}.{MatchRoom.NameOf((MasterChallengeGrade)grade)}");
    });
}
