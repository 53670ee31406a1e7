using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>Opens the server's questionnaire, or thanks a player who has answered it.</summary>
public sealed class OpenQuestionCommond : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (Facade.InstanceProxy<QuestionArchiveProxy>().IsQuestioned)
        {
            PopuInitDataCommand.Celebrate("您已经做过问卷调查了，感谢你的参与！");
        }
        else if (!SysConfig.NetOn)
        {
            Base.PopupMessage(ServerTexts.Offline, null, "", autopopup: true);
        }
        else
        {
            Facade.InstanceProxy<QuestionProxy>().GetQuestions(found =>
            {
                // A second answer may come when the dialog has been closed, and has taken the questions with it.
                bool isThere = found == 1 && Facade.InstanceProxy<QuestionProxy>().questionList.Count > 0;
                if (isThere)
                    SendInstanceCommand<ShowDialogCommand>(Define.UIName.Question);
            });
        }
    }
}
