/*
 * Carries one row of LinkScrollAdapter: the picture and texts it shows and the redirect its button
 * follows.
 */
using Dialog3D;
using Engine;

namespace Gloabal;

/// <summary>A way to more money.</summary>
public sealed class LinkViewInfo
{
    public RedirectInfo redirectInfo { get; set; } = new();

    public Picture? imgSprite { get; set; }

    public string name { get; set; } = "";

    public string description { get; set; } = "";
}
