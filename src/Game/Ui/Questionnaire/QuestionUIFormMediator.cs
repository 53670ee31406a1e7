using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The questionnaire, one question after the other, with a reward at its end.</summary>
public sealed class QuestionUIFormMediator : BaseDialogMediator<QuestionUIForm>
{
    private const int LongestOption = 24;

    private QuestionProxy proxy = null!;
    private int page;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.QuestionOpen] = told => OpenPage((int)told.Body!),
        [Define.Notify.QuestionClose] = _ => Dismiss(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        proxy = Facade.InstanceProxy<QuestionProxy>();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.getButton, proxy.GetAward);
        view.AddClickEvent(view.nextButton, AnswerWithChecked);
        view.AddClickEvent(view.startButton, () =>
        {
            proxy.Start();
            SendNotification(Define.Notify.QuestionOpen, 1);
        });

        foreach (var (index, option) in view.SingleSlect.Need("list").Children.Index())
            view.AddClickEvent(option.Get<Button>()!, () => Answer([index]));

        OpenPage(0);
    }

    public override void OnRemove()
    {
        Facade.RemoveProxy(QuestionProxy.NAME);
        base.OnRemove();
    }

    private void OpenPage(int number)
    {
        page = number;
        int count = proxy.questionList.Count;
        view.FirtstPage.ActiveSelf = page == 0;
        view.EndPage.ActiveSelf = page >= count;
        view.QuestionPage.ActiveSelf = page > 0 && page < count;
        if (page >= count)
            return;

        if (page == 0)
            ShowIntroduction();
        else
            ShowQuestion(proxy.questionList[page], count - 1);
    }

    private void ShowIntroduction()
    {
        var reward = proxy.Reward;
        view.FirtstPageTxt.Text = proxy.questionList[0].contents ?? "";
        view.awdIcon.Picture = Rule.LoadGoodsSpriteById(reward.type, reward.id);
        view.awd.Text = $"{reward.num}";
    }

    private void ShowQuestion(QuestionResData entry, int questions)
    {
        view.progress.ShowProgress(page - 1, questions, $"第{page}题，共{questions}题");
        view.question.Text = entry.contents ?? "";
        bool isSingle = view.SingleSlect.ActiveSelf = Cell.Number(entry.types) == 1;
        view.MutileSelect.ActiveSelf = view.nextButton.Object.ActiveSelf = !isSingle;

        string[] options = (entry.daan ?? "").Split('|');
        foreach (var (index, item) in (isSingle ? view.SingleSlect : view.MutileSelect).Need("list").Children.Index())
        {
            item.ActiveSelf = index < options.Length;
            item.Need<Text>(isSingle ? "Text" : "Label").Text = ServerTexts.OneLine(options.ElementAtOrDefault(index), LongestOption);
            item.Get<Toggle>()?.Checked = false;
        }
    }

    private void AnswerWithChecked()
    {
        int[] chosen = [.. view.MutileSelect.Need("list").Children.Index()
            .Where(option => option.Item.Get<Toggle>()!.Checked).Select(option => option.Index)];
        if (chosen.Length > 0)
            Answer(chosen);
        else
            KVX.Rule.Base.PopupMessage("请至少选择一个选项！", null, "", autopopup: true);
    }

    private void Answer(int[] options)
    {
        proxy.Answer(page, options);
        SendNotification(Define.Notify.QuestionOpen, page + 1);
    }
}
