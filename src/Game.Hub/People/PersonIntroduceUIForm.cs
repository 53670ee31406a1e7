using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

public sealed class PersonIntroduceViewData
{
    public string id = "";
    public string name = "";
    public Picture? imgSprite;
    public string description = "";
}

public sealed class PersonIntroduceViewDataProxy : ViewDataProxy<PersonIntroduceViewData>
{
    public void UpdatePersonIntroduceViewData(PersonIntroduceViewData person, string notification) => Show(person, notification);
}

public sealed class PersonIntroduceCommand : BaseCommand
{
    public override void Execute(INotification notification) => Facade.InstanceProxy<PersonIntroduceViewDataProxy>()
        .UpdatePersonIntroduceViewData((PersonIntroduceViewData)notification.Body!, Define.Notify.Person_Introduce);
}

/// <summary>The portrait and the story of a guest or clerk. A tap anywhere closes it.</summary>
public sealed class PersonIntroduceUIForm : BaseDialog<PersonIntroduceUIFormMediator>
{
    public Image img { get; set; } = null!;

    public Text title { get; set; } = null!;

    public Text description { get; set; } = null!;

    protected override void OnDialogStart() => CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
}

public sealed class PersonIntroduceUIFormMediator : BaseDialogMediator<PersonIntroduceUIForm>
{
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Person_Introduce] = told => Fill((PersonIntroduceViewData)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        SendDisposableCommand<PersonIntroduceCommand>(data, Define.Notify.Person_Introduce);
    }

    private void Fill(PersonIntroduceViewData person)
    {
        view.img.Picture = person.imgSprite;
        view.title.Text = person.name;
        view.description.Text = person.description;
    }
}
