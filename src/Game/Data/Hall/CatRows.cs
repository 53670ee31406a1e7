using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>Rows of the hall's tables about cats: their levels, skills, and the words on their cards.</summary>
[Serializable]
public class CatNotOpenProperty : BaseProperty
{
    public string name = "";
    public int petType;
    public int sort;
}

/// <summary>A level as it once was for all cats alike. <see cref="CatLevelProperty2"/> has the present ones.</summary>
[Serializable]
public class CatLevelProperty : BaseProperty
{
    public int exp;
    public int star;
    public int popularAddedValue;
}

[Serializable]
public class CatCollectionsProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int sort;
    public int group;
}

[Serializable]
public class CatCollectionsGroupProperty : BaseProperty
{
    public string name = "";
    public int reward;
}

[Serializable]
public class CatInteractWordProperty : BaseProperty
{
    public CatInteractType interactType = CatInteractType.SpeakFreely;
    public int characterType;
    public string word = "";

    /// <summary>The player's answers. Without a right one, nothing is asked.</summary>
    public string rightAnswer = "";
    public string wrongAnswer = "";
    public string wrongAnswer2 = "";
}

[Serializable]
public class CatDiaryProperty : BaseProperty
{
    public string catId = "";
    public string title = "";
    public string content = "";

    /// <summary>What brings the card: "1_4,9_6" lists two tasks, each with its parameter.</summary>
    public string condition = ""; // comma-separated
    public int priority;
    public int show = 1;
}

[Serializable]
public class CatDiaryTaskProperty : BaseProperty
{
    public string content = "";
    public int show = 1;
}

[Serializable]
public class Cloth : BaseProperty
{
    public string name = "";
    public string cloth1Type = "";
    public string cloth2Type = "";
}
