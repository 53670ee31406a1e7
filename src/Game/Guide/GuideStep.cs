using KVX.Define;

namespace Gloabal;

/// <summary>A step of a guide: what somebody says, what it points at, and what happens around it.</summary>
[Serializable]
public class GuideStep : BaseProperty
{
    public string taught = ""; // the guide that has shown this already: whoever has finished that one is spared the step
    public string after = ""; // the guide that this step builds upon: whoever hasn't finished that one is spared the step
    public bool fromHouse; // only for players who have come over from the hall's house
    public string who = ""; // the picture of the speaker
    public string text = "";
    public string target = ""; // the object to tap, by its name or path; empty: a tap anywhere goes on
    public string about = ""; // names or paths, parted by commas: what is to be seen meanwhile, and so isn't covered by the words
    public string start = ""; // actions, see GuideCommand.RunTask
    public string click = "";
    public string skip = ""; // lets the player leave the guide here, and tidies up
    public bool high; // said in the upper half, where the lower one is to be seen
    public float height; // of the words above the middle of the screen; 0 for one of the two usual places
    public float aside; // how much narrower the words are, to leave something in sight at their left
    public float delay; // seconds before it is seen
    public bool wait; // after the tap, the game calls for what comes next
    public bool play; // the player does it for real, until the game calls for what comes next
    public string until = ""; // with play: the deed that ends the step, see GuideCommand.Note
}
