using KVX.Rule;

namespace Gloabal;

[Serializable]
public class ReddotInfo
{
    public RedDot.DesktopPlace place = RedDot.DesktopPlace.Activity;
    public bool show = true; // until the place is opened once
    public int seen; // how many things waited there when the player last looked
}
