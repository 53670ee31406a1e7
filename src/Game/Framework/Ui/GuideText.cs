using Engine;

namespace QVFW;

/// <summary>Types a text of the interface.</summary>
public sealed class GuideText : TypewriterText<Text>;
