/*
 * Serves questions read once at construction, and keeps the answers in a dictionary that starts
 * from the saved ones.
 */
using Dialog3D;

namespace LocalServer.Answers;

/// <summary>Offers the town's questionnaire, and keeps each player's answers.</summary>
internal sealed class Questionnaire : Feature
{
    private const string Name = "questionnaire";

    public Questionnaire(Back back) : base(back)
    {
        var questions = back.ReadTable<QuestionResData>("Server/Questionnaire");
        var answers = back.Load<Dictionary<string, string>>(Name);
        OnState("index/Challenge//questionget.html", _ => questions);
        OnState("index/Challenge//questioninsert.html", ask =>
        {
            // The player is the key, so sending again replaces the earlier answer; the whole
            // dictionary is then saved.
            answers[Text(ask.Player)] = ask.Text("content");
            Back.Save(Name, answers);
            return "OK";
        });
    }
}
