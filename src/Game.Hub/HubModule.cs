using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

namespace Modules;

/// <summary>The cafe with its yard, its shops and its activities.</summary>
public sealed class HubModule : GameModule, IHub
{
    public SceneObject Store => MainView.sceneViewHolder.storeTrans!;

    /// <summary>The people of the other shops come last. A tap in the first seconds may lead to them.</summary>
    public IEnumerable<Action> StepsBeforeOpening(ShopType shop) =>
        [.. FirstNeeds.Steps(shop), .. PeopleOfOtherShops.Select(path => (Action)(() => FirstNeeds.Read(path)))];

    public IEnumerable<string> PeopleOfOtherShops => SwitchShopTool.ShopEntryDic
        .Where(entry => entry.Key != ProxyCollection.yardProxy.data.shopType && KVX.Rule.ShopUnlock.IsEntrancenOpened(entry.Value))
        .SelectMany(entry => FirstNeeds.PeopleOf(entry.Key));

    public void UseFlyers() => World.Current.FindAny<CustomerCyc3D>()?.UseFlyers();

    public void ShowNap(int hours)
    {
        if (Whereabouts.IsInHub && !Whereabouts.IsElsewhereInHub)
            Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(nameof(NapDialog), hours);
    }

    public void EndPutting() => KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPutting, false);

    public bool HasCounter(MoneyType money) => MoneyCounters.TakesGains(money);

    public void FlyMoney(FlyMoneyInfo flight) => KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.FlyMoney, flight);

    public void CheckGuide(GuideType guide) =>
        Facade.GetInstance().SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, guide);

    public void CheckGuideOf(string? dialog) => Davo3V4GuideCommand.CheckGuideWithTask(dialog);

    public void TellChatLink(string type, object state) => Facade.GetInstance().SendInstanceCommand<ChatLoginCommand>(type, state);

    public void HearRoom(string message) => Facade.GetInstance().SendInstanceCommand<ChatMsgCommand>("ChattingMsg", message);

    public void OpenGuild() => Facade.GetInstance().SendInstanceCommand<OpenGuildCommand>();

    public void SendRedPacket(string card) => Facade.GetInstance().SendDisposableCommand<SendVipRedPackCommand>(card);
}
