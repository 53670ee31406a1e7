using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The story of a dish.</summary>
public sealed class FoodIntroduceUIForm : BaseDialog<FoodIntroduceUIFormMediator>
{
    public Text title { get; set; } = null!;

    public Text Introduce { get; set; } = null!;

    public Image picture { get; set; } = null!;

    public Button closeButton { get; set; } = null!;
}

public sealed class FoodIntroduceUIFormMediator : BaseDialogMediator<FoodIntroduceUIForm>
{
    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [FoodIntroduceCommand.InitData] = told => Show((FoodDetailViewData)told.Body!) };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendDisposableCommand<FoodIntroduceCommand>(data, FoodIntroduceCommand.InitData);
    }

    private void Show(FoodDetailViewData dish) =>
        (view.title.Text, view.Introduce.Text, view.picture.Picture) = (dish.name, dish.description, dish.img);
}

public sealed class FoodIntroduceCommand : LoggedCommand
{
    public const string InitData = "FoodIntroduce_InitData";

    protected override void Run(INotification notification) => SendNotification(InitData, notification.Body, "TypeUI");
}
