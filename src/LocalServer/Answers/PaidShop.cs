using System.Globalization;
using Engine;

namespace LocalServer.Answers;

/// <summary>What the paid shop offers, and the codes that are handed out for gifts.</summary>
internal sealed class PaidShop : Feature
{
    private const string Gold = "5,9,", Hearts = "5,10,";
    private const double GrowthOfHearts = 1.08;

    /// <summary>The shop for which the table gives amounts of gold and hearts.</summary>
    private const int LevelOfTable = 9;

    /// <summary>Nothing is sold to smaller shops.</summary>
    private const int FirstLevel = 7;

    private readonly List<Offer> offers;
    private readonly List<GiftCode> codes;

    public PaidShop(Back back) : base(back)
    {
        offers = back.ReadTable<Offer>("Server/Offers");
        codes = back.ReadTable<GiftCode>("Server/GiftCodes");
        OnState("index/Challenge/shoplistnew2.html", ListOffers);
        On("zodizi/Zazud/gameshopReset.html", _ => TellQuarter());
        OnState("index/Giftcode/getcodes.html", Redeem);
        Accept("index/Challenge/shopbuynew2.html", "index/Friends/shopbuy.html");
    }

    /// <summary>"0" as the kind, or none, stands for all of the shop.</summary>
    private IEnumerable<object> ListOffers(Ask ask)
    {
        int shop = ask.Number("types"), level = Back.Players.Get(ask.Player).ShopLevel;
        string[] kinds = ask.Text("dbtype").Split(',', StringSplitOptions.RemoveEmptyEntries);
        return offers.Where(offer => offer.Shop == shop && (kinds.Length == 0 || kinds.Contains("0") || kinds.Contains(offer.Kind)))
            .Select(offer => new { id = offer.Id, jsonstr = Content(offer, level), types = Text(offer.Shop), lbtype = offer.Group });
    }

    /// <summary>
    /// Prices in gold grow by a fifth with each level, so what is bought for money must as well. The first levels cost far less: what helps
    /// a large shop would pay for all of them. Hearts grow as a day brings more of them.
    /// </summary>
    private static string Grow(string rewards, int shopLevel)
    {
        int levels = Math.Max(FirstLevel, shopLevel) - LevelOfTable;
        double gold = Math.Pow(shopLevel < LevelOfTable ? 3 : 1.2, levels), hearts = Math.Pow(GrowthOfHearts, levels);
        return string.Join('|', rewards.Split('|').Select(item =>
            item.StartsWith(Gold, StringComparison.Ordinal) ? Gold + Multiply(item[Gold.Length..], gold, step: 100)
            : item.StartsWith(Hearts, StringComparison.Ordinal) ? Hearts + Multiply(item[Hearts.Length..], hearts, step: 10)
            : item));
    }

    private static double Multiply(string amount, double factor, int step) =>
        Math.Round(int.Parse(amount, CultureInfo.InvariantCulture) * factor / step) * step;

    /// <summary>The game expects every member of an offer as a text.</summary>
    private static string Content(Offer offer, int shopLevel) => ObjectJson.Write(new Dictionary<string, string>
    {
        ["id"] = offer.Id,
        ["titles"] = offer.Title,
        ["titletype"] = offer.Label,
        ["oldPrice"] = Text(offer.OldPrice),
        ["newPrice"] = Text(offer.Price),
        ["discount"] = offer.Discount,
        ["wpid"] = Grow(offer.Rewards, shopLevel),
        ["liji"] = offer.AtOnce,
        ["limitTimes"] = offer.Times < 0 ? "" : Text(offer.Times),
        ["timetypes"] = Text(offer.Period),
        ["shoplv"] = Text(offer.Level),
        ["ctime"] = Text(offer.Hours),
        ["jtime"] = offer.Hours > 0 ? Text(offer.Interval) : "",
        ["jiasong"] = Text(offer.Extra),
        ["openlbid"] = offer.Gift,
        ["imgid"] = offer.Picture,
    });

    /// <summary>
    /// The first purchase counts double anew with each quarter. The answer is when that began: the game knows whether it has heard it.
    /// </summary>
    private object TellQuarter()
    {
        var today = Back.Date;
        return new { STE = Back.Midnight(new DateTime(today.Year, ((today.Month - 1) / 3 * 3) + 1, 1)) };
    }

    /// <summary>Answers each time, as an answer can be lost. The player's save knows which codes were paid.</summary>
    private string Redeem(Ask ask)
    {
        string text = Common.Radozu64Decode(ask.Text("codes"))!.Trim();
        if (codes.Find(code => code.Code.Equals(text, StringComparison.OrdinalIgnoreCase)) is not { } code)
            return "error#error";
        if (ask.Number("gk") < code.Level)
            return "error#gk";

        return "success#" + code.Rewards;
    }

    /// <summary>Prices are in hundredths, times in hours.</summary>
    private sealed class Offer
    {
        public string Id { get; set; } = "";

        /// <summary>The page of the shop, as the game numbers them: 1 diamonds, 3 cards, 4 gifts.</summary>
        public int Shop { get; set; }

        /// <summary>By this the game asks for some offers of a page only.</summary>
        public string Kind { get; set; } = "";

        /// <summary>Offers of one group stand together under its name.</summary>
        public string Group { get; set; } = "";

        public string Title { get; set; } = "";

        /// <summary>The card's kind, for cards.</summary>
        public string Label { get; set; } = "";

        public int OldPrice { get; set; }
        public int Price { get; set; }

        /// <summary>As the player reads it, such as "3.3折".</summary>
        public string Discount { get; set; } = "";

        /// <summary>Kind, id and count of each, such as "5,1,60|3,1,2".</summary>
        public string Rewards { get; set; } = "";

        /// <summary>For cards: what comes with the purchase. Their rewards are then the daily ones.</summary>
        public string AtOnce { get; set; } = "";

        /// <summary>How often it can be bought; -1 for always.</summary>
        public int Times { get; set; } = -1;

        public int Period { get; set; }

        /// <summary>The level of the shop from which on it is offered.</summary>
        public int Level { get; set; }

        /// <summary>For how long the offer stands, 0 for always, and for how long it then stays away.</summary>
        public int Hours { get; set; }
        public int Interval { get; set; }

        public int Extra { get; set; }
        public string Gift { get; set; } = "";
        public string Picture { get; set; } = "0";
    }

    private sealed class GiftCode
    {
        public string Code { get; set; } = "";

        /// <summary>The level of the shop from which on the code is taken.</summary>
        public int Level { get; set; }

        public string Rewards { get; set; } = "";
    }
}
