using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Takes what is attached to all letters, one after another, and shows it together.</summary>
/// <param name="ended">Called when nothing more is waited for.</param>
internal sealed class MailCollector(IEnumerable<MailDetailViewData> letters, Action ended)
{
    private readonly Queue<MailDetailViewData> waiting = new(letters.Where(letter => letter.HasGoods));
    private readonly List<BigRewardOutput> taken = [];
    private bool hasFailed;

    public void TakeNext()
    {
        while (waiting.TryDequeue(out var row))
        {
            if (MailDetailCommand.Read(row.id) is not { } letter)
                continue;

            if (letter.singleUserId.Length == 0)
            {
                taken.AddRange(MailGetRewardCommand.Pay(letter));
            }
            else if (SysConfig.NetOn)
            {
                AskServer(letter);
                return;
            }
            else
            {
                hasFailed = true;
            }
        }

        ended();
        Show();
    }

    private void AskServer(MailDetailViewData letter) =>
        ResqusetTool.Instance.RequestEmailSingleOwnedReward(letter.id, (isSuccess, _) =>
        {
            // For the server the letter is paid now, so its goods come at once, whatever happens to the others.
            if (isSuccess)
                taken.AddRange(MailGetRewardCommand.Pay(letter));
            else
                hasFailed = true;

            TakeNext();
        });

    private void Show()
    {
        if (taken.Count > 0)
            Facade.GetInstance().SendDisposableCommand<GetRewardDialogCommand>(RewardViews.Sum(taken));
        if (hasFailed)
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
    }
}
