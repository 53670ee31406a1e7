using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The card of a player in a ranking, with their best cats and dishes.</summary>
public sealed class RankPlayerUIMediator : BaseDialogMediator<RankPlayerUI>
{
    private const int Slots = 4;
    private const int LongestText = 12;

    private string? shown;

    public override Dictionary<string, Type> ListCommand() => new() { [Define.Notify.RankPlayerInit] = typeof(RankPlayerInitCmd) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.RankPlayerInit] = told => Hear(told.Type, told.Body as RankPlayerSimpleRes),
        [Define.Notify.Rank_CloseUI] = _ => Dismiss(),
    };

    public static List<CatInfo> Get4MaxQulityCat(string? cats) =>
        Best(cats, (id, lv) => ProxyCollection.catSourceProxy.GetData($"{id}") is { } source ? new CatInfo(source, id, lv) : null);

    public static List<FoodInfo> Get4MaxQulityFood(string? foods) =>
        Best(foods, (id, lv) => ProxyCollection.foodSourceProxy.GetData($"{id}") is { } source ? new FoodInfo(source, id, lv) : null);

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.ButtonClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        var known = (RankPlayerSimpleRes)data;
        shown = known.uid;

        var card = view.Player;
        bool isVip = known.vip == "1";
        RankRow.ShowPlayer(card.Need<Image>("viewport/icon"), card.Need("name/nick"), known.headid ?? "", known.names ?? "", isVip);
        card.Need("bg").ActiveSelf = !isVip;
        card.Need("vipbg").ActiveSelf = card.Need("vip1").ActiveSelf = isVip;
        GuildName.Text = ServerTexts.Waiting;
        SendCommand(Define.Notify.RankPlayerInit, known);
    }

    private Text GuildName => view.Player.Need<Text>("guild/guildlayout/guildname");

    /// <summary>
    /// Reads the cats or dishes of the card and returns the best ones. Entries that can't be read, or that this version's tables lack, are
    /// left out.
    /// </summary>
    private static List<T> Best<T>(string? entries, Func<int, int, T?> find) where T : Showpiece =>
    [
        .. ThisFunction.SplitVerticalLine(entries).Select(entry => entry.Split(','))
            .Select(parts => parts is [var id, var level] && int.TryParse(id, out int number) ? find(number, Cell.Number(level)) : null)
            .OfType<T>().OrderByDescending(piece => (piece.rarityLevel, piece.lv)).Take(Slots),
    ];

    /// <summary>Shows the server's answer, unless it is about the player of an earlier card.</summary>
    private void Hear(string? uid, RankPlayerSimpleRes? player)
    {
        if (uid == shown)
            Show(player);
    }

    private void Show(RankPlayerSimpleRes? player)
    {
        if (player == null)
        {
            GuildName.Text = ServerTexts.Failed;
            return;
        }

        var card = view.Player;
        card.Need<Text>("shopScore/Score").Text = ServerTexts.OneLine(player.storescore, LongestText);
        card.Need<Text>("shopLv/Lv").Text = ServerTexts.OneLine(player.storelevel, LongestText);
        var emblem = card.Need<Image>("guild/guildlayout/guildicon");
        bool hasGuild = !string.IsNullOrEmpty(player.gname);
        emblem.Object.ActiveSelf = hasGuild;
        GuildName.Text = hasGuild ? ServerTexts.OneLine(player.gname, LongestText) : "暂未加入公会";
        if (hasGuild)
            emblem.Picture = Rule.LoadGuildIconSprite(player.gheadid ?? "");

        ShowShelf(card.Need("cat"), GoodsBigType.Cat, Get4MaxQulityCat(player.cats));
        ShowShelf(card.Need("food"), GoodsBigType.FoodMenu, Get4MaxQulityFood(player.foods));
    }

    private static void ShowShelf(SceneObject shelf, GoodsBigType kind, IReadOnlyList<Showpiece> pieces)
    {
        shelf.Need("layout").ActiveSelf = pieces.Count > 0;
        shelf.Need("NoData").ActiveSelf = pieces.Count == 0;
        foreach (var (index, slot) in shelf.Need("layout").Children.Index())
        {
            slot.ActiveSelf = index < pieces.Count;
            if (index >= pieces.Count)
                continue;

            slot.Need<Text>("lvbg/Text").Text = $"{pieces[index].lv}";
            slot.Need<Image>("viewport/icon").Picture = Rule.LoadGoodsSpriteById(kind, $"{pieces[index].id}");
            slot.Need<Image>("level").ShowQuality(pieces[index].rarityLevel);
        }
    }

    /// <summary>A cat or a dish on the card.</summary>
    public abstract record Showpiece(int id, int lv, int rarityLevel);

    public sealed record CatInfo(CatSourceInfo source, int id, int lv) : Showpiece(id, lv, source.rarityLevel);

    public sealed record FoodInfo(FoodSourceInfo source, int id, int lv) : Showpiece(id, lv, source.rarityLevel);
}
