using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Introduces newcomers to the cafe. Several cats come one after the other.</summary>
public sealed class NewMemberViewMediator : BaseDialogMediator<NewMemberView>
{
    private const float FigureAfter = 0.3f, FigureLeaves = 0.2f;
    private const float SeenAfter = 0.8f;
    private const string Pedestal = "Models/Contest/Podium height=.4 tone=#f29c8e";
    private const float PedestalHeight = 0.4f;

    private static readonly Dictionary<string, string> sounds = new()
    {
        [Define.UIName.NewCat] = SoundAudio3DEnum.Unlock_Cat,
        [Define.UIName.NewFoodMenu] = SoundAudio3DEnum.Unlock_Food,
        [Define.UIName.NewFoodMenu_Unlock] = SoundAudio3DEnum.Unlock_Food,
        [Define.UIName.NewCustomer] = SoundAudio3DEnum.Unlock_Customer,
        [Define.UIName.NewWaiter] = SoundAudio3DEnum.Unlock_Waiter,
    };

    private Queue<string> waiting = [];
    private Action? afterAll;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.NewMember_SetView] = notification => Fill((NewMemberOutput)notification.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.okButton, () =>
        {
            bool isLast = waiting.Count + view.Waiting.Count == 0;
            Dismiss();
            if (isLast)
                KVX.Rule.HungupIncome.AddAndShowHangupIncomeRecord(KVX.Rule.HungupIncome.AllKinds);
        });

        if (data is Newcomers newcomers)
        {
            waiting = new Queue<string>(newcomers.Ids);
            afterAll = newcomers.Then;
            view.note.Text = newcomers.Note;
            data = waiting.Dequeue();
        }

        Present(data);
    }

    /// <summary>Goes on to the next newcomer, and closes the card after the last one.</summary>
    public override void Dismiss()
    {
        if (waiting.TryDequeue(out string? next))
        {
            // Only cats come in turn. The last one would else stand above the name of the next.
            view.headFrame.Need("Cat").ScaleTo(0, FigureLeaves);
            Present(next);
            return;
        }

        if (ViewDefineName == Define.UIName.NewCat && view.headFrame.Need("Cat").ActiveSelf)
            SendInstanceCommand<Delete3DCatCommand>(Davo3VScene.Define.Notify.CatDetail_Delete3DCat);

        base.Dismiss();
        var then = afterAll;
        afterAll = null;
        then?.Invoke();
        while (view.Waiting.TryDequeue(out object? later))
            SendInstanceCommand<ShowDialogCommand>(ViewDefineName, later);
    }

    private void Present(object id)
    {
        // A second tap or press of the back key right after the first would skip a newcomer whom the player hasn't seen yet.
        Settling.For(view.Object, SeenAfter);
        WinTool.Raise(this);
        SendDisposableCommand<NewMemberCommand>(id, ViewDefineName);
        AudioComponent.PlayClipAtPoint(sounds.GetValueOrDefault(ViewDefineName!, ""));
    }

    private void Fill(NewMemberOutput output)
    {
        // Several cards can be open at once. This answer may be for another one.
        if (output.dlgType != ViewDefineName)
            return;

        view.title1.Text = view.title2.Text = output.title;
        view.name.Text = output.name;
        view.description.Text = output.description;
        view.nameFrame.Need<Text>("Text1").Text = ProConst.DIC_WAITER_JOB_NAME.GetValueOrDefault(output.smalltype, "");
        view.quality.Picture = Rule.LoadQualitySprite(output.quality.ToString());
        Rule.AddShiny(view.quality.Object, output.quality);
        view.After(FigureAfter, () => ShowFigure(output));
    }

    private void ShowFigure(NewMemberOutput output)
    {
        var figure = output.type switch
        {
            GoodsBigType.Cat => Cat(output.id),
            GoodsBigType.Customer => Person(@"People\Customer\" + output.id),
            GoodsBigType.Waiter => Person(@"People\Waiter\" + output.id),
            _ => Picture(output),
        };
        if (figure == null)
            return;

        figure.ActiveSelf = true;
        figure.LocalScale = Vector3.Zero;
        figure.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
    }

    /// <summary>Shows the cat alive, as it will look in the cafe.</summary>
    private SceneObject Cat(string id)
    {
        // The picture must be visible first, because it connects to the preview stage at that moment.
        var picture = view.headFrame.Need("Cat");
        picture.ActiveSelf = true;
        SendInstanceCommand<Show3DCatCommand>(Davo3VScene.Define.Notify.CatDetail_Show3DCat, id);
        SendInstanceCommand<Change3DCatActionCommand>(Davo3VScene.Define.Notify.CatDetail_Change3DCatAction,
            Change3DCatActionCommand.Lounge);
        CatPreview.Current?.LayCushion();
        return picture;
    }

    private SceneObject? Person(string template)
    {
        var person = PersonFigure.Place(template, view.headFrame.Need("Person"));
        person?.StandOn(Pedestal, PedestalHeight);
        return person?.Object;
    }

    private SceneObject Picture(NewMemberOutput output)
    {
        var picture = view.headFrame.Need<Image>("Image");
        picture.Picture = Rule.LoadGoodsSpriteById(output.type, output.id);
        return picture.Object;
    }
}
