using Dialog3D;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>What both harvest dialogs have.</summary>
public abstract class HarvestForm<T> : BaseDialog<T> where T : class, IMediator, new()
{
    public Text title { get; set; } = null!;

    public Image picture { get; set; } = null!;

    public Button closeBtn { get; set; } = null!;

    public Button FinishButton { get; set; } = null!;

    public Button ADButton { get; set; } = null!;

    public Text adCount { get; set; } = null!;

    public void Show(HarvestKind kind, int adverts)
    {
        title.Text = kind.Title;
        picture.Source = kind.Picture;
        ShowAdverts(adverts);
    }

    public void ShowAdverts(int adverts)
    {
        adCount.Text = $"今日剩余：{adverts}/{YardHarvestTool.AdvertsADay}";
        ADButton.Object.ActiveSelf = adverts > 0;
    }

    public void OnClick(Button button, Action click) => AddClickEvent(button, click, SoundAudio3DEnum.Dialog_Close);
}
