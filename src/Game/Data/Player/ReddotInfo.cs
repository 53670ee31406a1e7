using KVX.Rule;

namespace Gloabal;

[Serializable]
public class ReddotInfo
{
    public RedDot.DesktopPlace place = RedDot.DesktopPlace.Activity;
    public bool show = true; // until the place is opened once
}
