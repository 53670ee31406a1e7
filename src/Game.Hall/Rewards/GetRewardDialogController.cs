/*
 * Shows one won item with its picture in a dialog and plays a sound on opening. The caller gets
 * the dialog from ShowGetRewardDialog and must pass the id through InitDialog before OnDialogStart
 * reads it.
 */
using Engine;
using KVX;

/// <summary>Shows the bottle of power that a challenge has won.</summary>
public sealed class GetRewardDialogController : Zodizi.BaseDialog
{
    private string goodsId = "";

    public void InitDialog(string rewardId) => goodsId = rewardId;

    protected override void OnDialogAwake() => AddClick_Close("OKButton");

    protected override void OnDialogStart()
    {
        // Without a picture for the id, the image stays as the prefab has it.
        if (ResourceManager.GameStore.LoadGoodsPicture(goodsId) is { } picture)
            Object.Need<Image>("Reward").Picture = picture;

        Object.Need<Text>("Reward/Text").Text = "超级体力瓶x1";
    }
}

public static class GetRewardDialogControllerEntry
{
    extension(DialogManager dialogs)
    {
        public GetRewardDialogController ShowGetRewardDialog()
        {
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.OpenChallengeRewardSound);
            return dialogs._NewDialog<GetRewardDialogController>("Prefabs/PlayGameScene/GetRewardContent");
        }
    }
}
