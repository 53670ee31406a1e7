/*
 * Turns the result of a purchase into a sound and a call to the page that holds the item. Results
 * of purchases with stars have their own method and their own callback. Each callback field holds
 * one delegate, so setting it again replaces the earlier one, and with none set only the sound
 * plays.
 */
using Engine;

namespace Review;

/// <summary>An item of a shop. It tells its page about each purchase.</summary>
public abstract class BaseBuyerController : Component
{
    private RefreshIncome? mRefreshIncome;
    private RefreshStar? mRefreshStar;

    public delegate void RefreshIncome(bool issuccess);

    public delegate void RefreshStar(bool issuccess);

    public void SetRefreshIncome(RefreshIncome callback) => mRefreshIncome = callback;

    public void SetRefreshStar(RefreshStar callback) => mRefreshStar = callback;

    public void OnBuyResult(bool issuccess)
    {
        PlaySound(issuccess);
        mRefreshIncome?.Invoke(issuccess);
    }

    public void OnBuyByStarResult(bool issuccess)
    {
        PlaySound(issuccess);
        mRefreshStar?.Invoke(issuccess);
    }

    private static void PlaySound(bool issuccess) =>
        AudioManager.Instance.PlaySoundAsync(issuccess ? SoundAudioEnum.ShopSound : SoundAudioEnum.BuyNoMoneySound);
}
