using QVFW;

namespace Dialog3D;

[Serializable]
public sealed class QuestionRequest
{
    /// <summary>The number of the player's account.</summary>
    public string uid = "";

    /// <summary>The version of the game.</summary>
    public string pver = "";
    public string channel = "";

    /// <summary>The level of the player's shop.</summary>
    public string lv = "";
}

[Serializable]
public sealed class QuestionRespose
{
    /// <summary>The questions. In other answers of the server this field is the state.</summary>
    public List<QuestionResData?>? STE;
}

/// <summary>A question. The first entry of a questionnaire is its introduction, with the reward in place of the options.</summary>
[Serializable]
public sealed class QuestionResData
{
    public string? id;
    public string? contents;
    public string? daan; // the options, joined by "|"
    public string? types; // "1" single choice, "2" multiple choice
}

[Serializable]
public sealed class SubmitQuestionRequest
{
    public string uid = "";

    /// <summary>What the player has answered: <see cref="QuestionData.answer"/>.</summary>
    public string content = "";
    public string pver = "";
    public string channel = "";
    public string lv = "";
    public string ltime = ""; // seconds spent
}

public sealed class QuestionData
{
    public QuestionRespose? questionRespose;

    /// <summary>"3#0|4#1,2" answers question 3 with its first option, and question 4 with the second and the third.</summary>
    public string answer = "";
    public long startTime;
}

[Serializable]
public sealed class QuestionArchive : BaseData
{
    /// <summary>1 once the player has answered the questionnaire, and -1 before.</summary>
    public int QuestionId = -1;
}

/// <summary>Remembers that the questionnaire was submitted.</summary>
public sealed class QuestionArchiveProxy : BaseDataProxy
{
    public new const string NAME = nameof(QuestionArchiveProxy);

    private const string Path = "GameData//Question//Question.json";

    public QuestionArchiveProxy() : base(NAME)
    {
        if (Read(Path).Length == 0)
            WriteFile(Path, new QuestionArchive());
    }

    // Read each time: it is rarely asked, and the save may have been exchanged for the cloud's since.
    public bool IsQuestioned => ReadFile<QuestionArchive>(Path).QuestionId > 0;

    public void SavaQuestionID(int id) => WriteFile(Path, new QuestionArchive { QuestionId = id });
}
