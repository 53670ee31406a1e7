using ClientDefine;
using Engine;
using KVX;
using SkiaSharp;

namespace Review;

/// <summary>An item of a shop, which lets its page follow each purchase.</summary>
public abstract class BaseBuyerController : Component
{
    private Action<bool>? refreshIncome;
    private Action<bool>? refreshStar;

    public void SetRefreshIncome(Action<bool> callback) => refreshIncome = callback;

    public void SetRefreshStar(Action<bool> callback) => refreshStar = callback;

    public void OnBuyResult(bool issuccess) => Tell(refreshIncome, issuccess);

    public void OnBuyByStarResult(bool issuccess) => Tell(refreshStar, issuccess);

    private static void Tell(Action<bool>? page, bool isSuccess)
    {
        AudioManager.Instance.PlaySoundAsync(isSuccess ? SoundAudioEnum.ShopSound : SoundAudioEnum.BuyNoMoneySound);
        page?.Invoke(isSuccess);
    }
}
