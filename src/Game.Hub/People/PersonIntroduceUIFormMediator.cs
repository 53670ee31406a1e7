using QVFW;
using Zodizi;

namespace Davo3VScene;

public sealed class PersonIntroduceViewDataProxy : ViewDataProxy<PersonIntroduceViewData>
{
    public void UpdatePersonIntroduceViewData(PersonIntroduceViewData person, string notification) => Show(person, notification);
}

public sealed class PersonIntroduceCommand : BaseCommand
{
    public override void Execute(INotification notification) => Facade.InstanceProxy<PersonIntroduceViewDataProxy>()
        .UpdatePersonIntroduceViewData((PersonIntroduceViewData)notification.Body!, Define.Notify.Person_Introduce);
}

/// <summary>Tells about a guest or a member of staff.</summary>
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
