using Engine;
using KVX;

namespace Review;

/// <summary>Covers the match's screen while its data are loaded.</summary>
public sealed class LoadingMatchDialog : Zodizi.BaseDialog
{
    protected override void OnDialogAwake() => DisableEsc();

    protected override void OnDialogStart() => Object.Need<Text>("Message/Text").Text =
        ResourceManager.Instance.MatchLoadingWordData?.datas is { Count: > 0 } words
            ? Function.AnyOf(words).word
            : "提升排名最好的方法就是大吃一顿";
}
