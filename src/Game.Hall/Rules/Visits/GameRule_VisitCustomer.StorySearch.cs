using ClientDefine.Editor;

namespace GameRuleSpace;

// How the first version of the plan found the next story. Besides each role's own line there were two lines of units: all stories of a unit
// are told before its line goes on with the next free unit.
public static partial class GameRule_VisitCustomer
{
    private static List<StoryEditorProperty> AllStories => Records.StoryEditData!.datas;
}
