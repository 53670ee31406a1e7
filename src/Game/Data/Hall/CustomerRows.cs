using KVX.Define;

namespace ClientDefine.Editor;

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

/// <summary>How a customer greets.</summary>
[Serializable]
public class SayHello : BaseProperty
{
    public string description = "";
    public string gender = "0";
    public string nature = "0";
    public string identity = "0";
    public string look = "1";
    public string act = "1";
    public int weather;
    public string zodiziCategory = "0";
    public string ingredient = "0";
    public string managerGender = "";
}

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

[Serializable]
public class CupSizeDemand : BaseProperty
{
    public string cupSizeDemandID = "";
}

[Serializable]
public class CupSizeDemandDescription : BaseProperty
{
    public string cupSizeDemand = "";
    public string description = "";
    public int allSame = 2;
}

[Serializable]
public class DemandOrientation : BaseProperty
{
    public string demandString = "";
}

[Serializable]
public class DemandCategory : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type = 1;
    public int unlockLevel;
    public string demandID = "";
}

[Serializable]
public class Demand : BaseProperty
{
    public string order = "";
    public string demandString = "";
    public int type;
    public string gender = "0";
    public string nature = "0";
    public string identity = "0";
}

[Serializable]
public class EvaluationCategory : BaseProperty
{
    public string cofEvaId = "";
    public string tone = "";
    public string typeId = "";
    public string description = "";
    public string evaluationID = "";
}

[Serializable]
public class Evaluation : BaseProperty
{
    public string evaluate = "";
    public string evaluationString = "";
    public string gender = "0";
    public string nature = "0";
    public string identity = "0";
    public string look = "1";
    public string act = "1";
    public int goodOrBad = 1;
}

[Serializable]
public class WordOfUnlockZodiziLevel : BaseProperty
{
    public string description = "";
    public string managerGender = "0";
    public string situation = "1";
    public string reasonsForErrors = "0";
    public string evaluate = "";
}

[Serializable]
public class EvaluationOfMasterChallenge : BaseProperty
{
    public string description = "";
    public string judgesID = "";
    public string situation = "";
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

/// <summary>What one role says during a day.</summary>
[Serializable]
public class RoleGameWordProperty : BaseProperty
{
    public string roleId = "";
    public string name = "";
    public string come = "";
    public string comeEmotion = "0-0";
    public string leave = "";
    public string leaveEmotion = "0-0";
    public string failure = "";
    public string failureEmotion = "0-0";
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
    public int visitOrder;
    public string roleId = "";
    public int zodiziLevel;
    public int zodiziKind;
    public int waitingTime;
    public int tipStep;
}
