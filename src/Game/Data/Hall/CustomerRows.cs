using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A customer in an older table, which nothing reads any more. <see cref="RoleEditorProperty"/> has the present ones.</summary>
[Serializable]
public class Customer : BaseProperty
{
    public string name = "";
    public string description = "";
    public string gender = "0";
    public string identity = "0";
    public string nature = "0";
    public string likeZodizi = "";
    public string likeCupSize = "";
    public string likeTaste = "";
    public int unlockLevel;
    public int isStoryRole;
}

/// <summary>How a customer greets. In these tables "0" stands for anybody and anything.</summary>
[Serializable]
public class SayHello : BaseProperty
{
    /// <summary>What is said. "(x)" is replaced by the order.</summary>
    public string description = "";

    /// <summary>"1" for a man, "2" for a woman.</summary>
    public string gender = "0";

    /// <summary>Numbers of <see cref="CustomerManager.TipsNature"/>, comma-separated.</summary>
    public string nature = "0";

    /// <summary>A number of <see cref="CustomerManager.Identity"/>.</summary>
    public string identity = "0";

    /// <summary>The face: "1" plain, "2" happy, "3" sad, "4" puzzled, "5" angry, "6" surprised, "7" smiling.</summary>
    public string look = "1";

    /// <summary>The gesture: "1" none, "2" nods, "3" shakes the head. "2-heart" also shows the sticker of that name.</summary>
    public string act = "1";

    /// <summary>Isn't read.</summary>
    public int weather;

    /// <summary>The drink: "1" coffee, "2" black tea, "3" milk tea, "4" a milkshake, "5" milk.</summary>
    public string zodiziCategory = "0";

    /// <summary>What is in the drink: "1" ice, "2" sugar, "3" no ice, "4" no sugar.</summary>
    public string ingredient = "0";

    /// <summary>Who keeps the shop: "1" the man, "2" the woman.</summary>
    public string managerGender = "";
}

/// <summary>
/// What is said to pass the time, by customers without an order and while a drink is made. The codes are those of <see cref="SayHello"/>.
/// </summary>
[Serializable]
public class NoDemandOfSayHello : BaseProperty
{
    public string description = "";
    public string gender = "0";
    public string nature = "0";
    public string identity = "0";
    public string look = "1";
    public string act = "1";
    public int weather;
}

/// <summary>The sentences for a combination of cups, whose number is the id.</summary>
[Serializable]
public class CupSizeDemand : BaseProperty
{
    /// <summary>Ids of the sentences, comma-separated. The last one is never drawn, and therefore repeats another.</summary>
    public string cupSizeDemandID = "";
}

/// <summary>A sentence that orders some cups.</summary>
[Serializable]
public class CupSizeDemandDescription : BaseProperty
{
    /// <summary>The number of the combination of cups.</summary>
    public string cupSizeDemand = "";

    /// <summary>"X" and "Y" are replaced by the names of the drinks, and "A" by the ingredient that only one of them has.</summary>
    public string description = "";

    /// <summary>1 when all drinks are alike, 3 when one ingredient differs, 4 when they are different.</summary>
    public int allSame = 2;
}

/// <summary>
/// What the cups are called that a wish is for. The id is the first number of <see cref="CustomerManager.OrderOfZodizi.DemandString"/>.
/// Nothing reads this table.
/// </summary>
[Serializable]
public class DemandOrientation : BaseProperty
{
    public string demandString = "";
}

/// <summary>
/// A wish that customers may have. Its id has a digit for sugar, ice, tea, chocolate, ice cream, caramel, spoon, straw and a paper cup to
/// take away: 1 less, 3 more, 6 none, 8 plenty.
/// </summary>
[Serializable]
public class DemandCategory : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>1 for all customers, 2 only for deliveries.</summary>
    public int type = 1;

    /// <summary>The shop level from which on customers have the wish.</summary>
    public int unlockLevel;

    /// <summary>Ids of its sentences, comma-separated. The last one is never drawn, and therefore repeats another.</summary>
    public string demandID = "";
}

/// <summary>A sentence for a wish.</summary>
[Serializable]
public class Demand : BaseProperty
{
    public string order = "";
    public string demandString = "";
    public int type;

    /// <summary>"0" for anybody, "1" for men, "2" for women, "3" for whoever has one of the natures.</summary>
    public string gender = "0";
    public string nature = "0";
    public string identity = "0";
}

/// <summary>
/// The comments on one thing. The id "3350" is made of the category 33, the tone 5 and the ingredient 0, which stands for none.
/// </summary>
[Serializable]
public class EvaluationCategory : BaseProperty
{
    /// <summary>The id once more. This field and the next three are for whoever writes the table.</summary>
    public string cofEvaId = "";
    public string tone = "";
    public string typeId = "";
    public string description = "";

    /// <summary>Ids of the comments, comma-separated.</summary>
    public string evaluationID = "";
}

/// <summary>What a customer says about a cup.</summary>
[Serializable]
public class Evaluation : BaseProperty
{
    public string evaluate = "";

    /// <summary>Capital letters are replaced by the drink, its size and so on.</summary>
    public string evaluationString = "";
    public string gender = "0";
    public string nature = "0";
    public string identity = "0";
    public string look = "1";
    public string act = "1";

    /// <summary>The tone: 1 praises, 4 remarks, 5 complains.</summary>
    public int goodOrBad = 1;
}

/// <summary>What the other keeper says in a lesson.</summary>
[Serializable]
public class WordOfUnlockZodiziLevel : BaseProperty
{
    /// <summary>"A" is replaced by the drink that is taught, and "B" by the word for its category.</summary>
    public string description = "";

    /// <summary>"1" when the man teaches, "0" for both. Lines for the woman alone aren't possible, as her number is 0.</summary>
    public string managerGender = "0";

    /// <summary>"1" for the order, "2" while the drink is made, "3" for praise, "4" when it has to be made again.</summary>
    public string situation = "1";
    public string reasonsForErrors = "0";

    /// <summary>The category of the fault, such as "63"; "01" when nothing was wrong.</summary>
    public string evaluate = "";
}

/// <summary>What a judge says about a cup.</summary>
[Serializable]
public class EvaluationOfMasterChallenge : BaseProperty
{
    public string description = "";

    /// <summary>The role; "" for a line that any judge may say.</summary>
    public string judgesID = "";

    /// <summary>"1" after very good cups, else "2".</summary>
    public string situation = "";

    /// <summary>The fault and the ingredient that is meant: "55|2" is ice in a drink that has none.</summary>
    public string evaluate = "";
    public string look = "1";
    public string act = "1";
}

/// <summary>What the visitors of one day say.</summary>
[Serializable]
public class WordScheduleProperty : BaseProperty
{
    public int day = 1;
    public List<RoleGameWordProperty> visitorWords = [];
}

/// <summary>What one role says during a day. Nothing shows it.</summary>
[Serializable]
public class RoleGameWordProperty : BaseProperty
{
    public string roleId = "";
    public string name = "";
    public string come = "";

    /// <summary>Face and gesture, as in <see cref="SayHello"/>: "0-0" changes nothing.</summary>
    public string comeEmotion = "0-0";
    public string leave = "";
    public string leaveEmotion = "0-0";
    public string failure = "";
    public string failureEmotion = "0-0";

    /// <summary>For the moment when a quarter of the patience is gone. The next ones are for a half and three quarters.</summary>
    public string wait25 = "";
    public string waitEmotion25 = "0-0";
    public string wait50 = "";
    public string waitEmotion50 = "0-0";
    public string wait75 = "";
    public string waitEmotion75 = "0-0";
}

/// <summary>The visitors of one day, in a fixed order.</summary>
[Serializable]
public class FixVisitorScheduleProperty : BaseProperty
{
    public int day = 1;
    public List<FixVisitorProperty> roles = [];
}

[Serializable]
public class FixVisitorProperty : BaseProperty
{
    /// <summary>The place among the visitors, from 0.</summary>
    public int visitOrder;
    public string roleId = "";

    /// <summary>
    /// The level that each material on the board must have. For a judge it is also the cup level, which says how large the order is.
    /// </summary>
    public int zodiziLevel;

    /// <summary>The code of a category of drinks, such as 123. Each digit is a <see cref="ZodiziMaterialType"/>.</summary>
    public int zodiziKind;

    /// <summary>How many moves on the board the visitor waits.</summary>
    public int waitingTime;

    /// <summary>How many of these moves have to be left for the service to count as fast.</summary>
    public int tipStep;
}
