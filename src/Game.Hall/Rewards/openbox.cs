using System.Collections;
using System.Numerics;
using Engine;
using Review;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>
/// A box that falls down, springs open and lets its rewards jump out. The arrays belong together: each index is one reward.
/// </summary>
public sealed class openbox : Component
{
    private const float NextAfter = 0.1f;
    private const float AllWithin = 1;

    private Action? collect;

    [NotASetting]
    public Picture?[] K_img { get; set; } = [];

    [NotASetting]
    public string[] K_name { get; set; } = [];

    [NotASetting]
    public int[] K_number { get; set; } = [];

    /// <summary>For each reward, how many fragments make a whole thing; 0 for a reward without a bar.</summary>
    [NotASetting]
    public int[] K_bar_max { get; set; } = [];

    /// <summary>For each reward, how many fragments the player had before.</summary>
    [NotASetting]
    public int[] K_bar_value { get; set; } = [];

    public void OnCallCollectClick(Action callback) => collect = callback;

    /// <param name="mode">Chooses the look of the box.</param>
    public void open(int mode)
    {
        int look = mode is (>= 1 and <= 4) or 8 ? mode : 0;
        Object.Need<Image>("card/box/closed").Source = $"Hall/Box/{look}";
        Object.Need<Image>("card/box/opened").Source = $"Hall/Box/Open/{look}";
        Object.Need<Button>("card/btn_collect").AddClickMethod(() => collect?.Invoke(), system: false);

        var cells = Object.Need<RewardShelf>("card/shelf").Fill(K_img.Length);
        cells.ForEach(cell => cell.LocalScale = Vector3.Zero);

        var opening = Get<Timeline>()!;
        opening.Ended += () => Run(PopOut(cells));
        opening.Play();
    }

    private IEnumerator PopOut(List<SceneObject> cells)
    {
        foreach (var (index, cell) in cells.Index())
        {
            Show(cell, index);
            cell.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
            yield return Wait.Seconds(MathF.Min(NextAfter, AllWithin / cells.Count));
        }

        var button = Object.Need("card/btn_collect");
        button.ActiveSelf = true;
        button.FadeTo(1, 0.2f).From(0);
    }

    private void Show(SceneObject cell, int index)
    {
        cell.Draw("img", K_img[index]);
        cell.Write("name", K_name[index]);
        cell.Write("number", $"x{K_number[index]}");

        var bar = cell.Need("bar");
        int before = K_bar_value[index];
        int limit = K_bar_max[index];
        bar.ActiveSelf = limit > 0;
        if (limit <= 0)
            return;

        ShowProgress(before);
        World.Tweens.Value(before, Math.Min(before + K_number[index], limit), 0.6f, ShowProgress, bar).After(0.4f);

        void ShowProgress(float value)
        {
            bar.Need<Image>("Fill").FillAmount = value / limit;
            bar.Write("Text", $"{MathF.Round(value)}/{limit}");
        }
    }
}
