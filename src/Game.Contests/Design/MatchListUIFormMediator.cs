using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using static RareviZudiriMatchScene.ProConst.Notify;

namespace RareviZudiriMatchScene;

/// <summary>Registered under the form's name.</summary>
public sealed class MatchListUIFormMediator(MatchListUIForm form) : DesignMediator<MatchListUIForm>(nameof(MatchListUIForm), form)
{
    private const string Lack = "您的设计之证不足了！";

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowAllMatch] = note => Form.ShowMain((RareviZudiriMatchData)note.Body!) };

    public override void OnRegister()
    {
        Form.GoDesignAction = Join;
        Form.ReloadAction = () => Contest.GetAllDesignThemeInfo(isUpdate: true);
    }

    public override void OnRemove() => Form.GoDesignAction = null;

    /// <summary>The tickets are taken when the server has the design.</summary>
    private void Join(DesignMatch match)
    {
        if (Contest.data.designTicket >= VoteResult.Number(match.nTicket))
            Contest.Cook(match);
        else if (Contest.archiveProxy.HasVoteAwd())
            LeadToVotes(Lack + "\n投票的奖励还没领，里面就有");
        else if (Contest.archiveProxy.HasTakenAllVoteAwds)
            TellOfShop("今天的投票奖励都领完啦");
        else
            Contest.AskForVotes(ShowLack);
    }

    /// <param name="canVote">Whether any designs wait to be judged, which brings tickets.</param>
    private void ShowLack(bool canVote)
    {
        if (canVote)
            LeadToVotes(Lack + "作为评委给其他作品投票可以获得设计之证哟");
        else
            TellOfShop("今天的作品都评完啦");
    }

    private void LeadToVotes(string words) => RareviZudiriMatchDataProxy.ShowBox(words, "前往", () =>
    {
        Form.ExitForm();
        SendCommand(COMMAND_ShowZodiziVote, null, ProConst.NotifyType.COMMAND_ZodiziVoteMain);
    }, SoundAudio3DEnum.Material_Not_Enough);

    /// <param name="whyNoVotes">Why votes bring no more tickets today.</param>
    private static void TellOfShop(string whyNoVotes)
    {
        if (GoodsShop.HasToday(SeasonTickets.GemShop, GoodsType.Degin_Tickect))
        {
            RareviZudiriMatchDataProxy.ShowBox($"{Lack}\n{whyNoVotes}，杂货铺正好有卖", "去杂货铺", () => Facade.GetInstance()
                .SendInstanceCommand<ShowDialogCommand>(Davo3VScene.Define.UI.GoodsShopDialog, SeasonTickets.GemShop),
                SoundAudio3DEnum.Material_Not_Enough);
        }
        else
        {
            RareviZudiriMatchDataProxy.ShowBox($"{Lack}\n{whyNoVotes}，明天会有新的", sound: SoundAudio3DEnum.Material_Not_Enough);
        }
    }
}
