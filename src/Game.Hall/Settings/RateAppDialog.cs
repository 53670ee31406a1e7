/*
 * Lets the player pick a number of stars and stores the answer. Choose lights the stars and brings
 * up the confirm button, OnOkClicked saves the rating in the user record, and OnCloseClicked
 * counts the refusal in the player record instead. Both ways end by dismissing the dialog.
 */
using System.Numerics;
using Engine;
using KVX;

namespace Review;

/// <summary>Asks the player to rate the game with one to five stars. With five, the makers' page opens.</summary>
public sealed class RateAppDialog : Zodizi.BaseDialog
{
    private const int Stars = 5, MostClosingsCounted = 2;
    private const float Lighting = 0.6f;

    /// <summary>
    /// The last number of stars chosen, or 0 as long as there was no choice.
    /// </summary>
    private int rateStartNum;

    public Template itemPrefab { get; set; } = null!;

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>Does nothing: the question is the same wherever it is asked.</summary>
    public void InitData(string pHideThing) { }

    protected override void OnDialogAwake()
    {
        Object.Need<Button>("ok").AddClickMethod(OnOkClicked);
        Object.Need<Button>("close").AddClickMethod(OnCloseClicked);
        foreach (int stars in Enumerable.Range(1, Stars))
            itemPrefab.Make(Object.Need("Star")).Get<Button>()!.Clicked.Add(() => Choose(stars));
    }

    private void Choose(int stars)
    {
        // The children are counted from zero, so three stars light 0, 1 and 2. "Star" must
        // therefore hold nothing but the stars, in their order.
        foreach (var (i, item) in Object.Need("Star").Children.Index())
        {
            var lit = item.Need("Image");
            // Has to be checked before ActiveSelf is set below. Going from two stars to four
            // animates only the two new ones.
            if (i < stars && !lit.ActiveSelf)
                AnimItemShow(lit);

            lit.ActiveSelf = i < stars;
        }

        rateStartNum = stars;
        Object.Need("ok").ActiveSelf = true;
        Object.Need("hint").ActiveSelf = false;
    }

    private static void AnimItemShow(SceneObject star)
    {
        star.LocalScale = Vector3.Zero;
        star.ScaleTo(1, Lighting).Ease(Ease.OutCubic);
    }

    private void OnOkClicked()
    {
        // The page opens only for five stars and a known address, but the rating is saved in any
        // case.
        if (rateStartNum == Stars && AppInfo.FeedbackUrl.Length > 0)
            World.Platform.WebPages.Open(AppInfo.FeedbackUrl);

        Records.UserData!.rateAppState = rateStartNum;
        Records.SaveUserData();
        Dismiss();
    }

    private void OnCloseClicked()
    {
        // Stops at 2, and beyond that nothing is saved.
        if (Records.PlayerData!.appRateCloseCount < MostClosingsCounted)
        {
            Records.PlayerData.appRateCloseCount++;
            Records.SavePlayerData();
        }

        Dismiss();
    }
}
