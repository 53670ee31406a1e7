using Engine;

namespace QVFW;

/// <summary>Types a text of the interface.</summary>
[PublicAPI]
public sealed class GuideText : TypewriterText<Text>;
