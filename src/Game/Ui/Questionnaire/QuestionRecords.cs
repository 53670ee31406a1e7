using QVFW;

namespace Dialog3D;

[Serializable]
public sealed class QuestionRequest
{
    public string uid = "";
    public string pver = "";
    public string channel = "";
    public string lv = "";
}

[Serializable]
public sealed class QuestionRespose
{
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
    public string content = "";
    public string pver = "";
    public string channel = "";
    public string lv = "";
    public string ltime = ""; // seconds spent
}

public sealed class QuestionData
{
    public QuestionRespose? questionRespose;
    public string answer = "";
    public long startTime;
}

[Serializable]
public sealed class QuestionArchive : BaseData
{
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
