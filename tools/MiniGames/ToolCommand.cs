using Economy;

namespace MiniGames.Tools;

/// <summary>A command of the tool. Each game adds its own in its folder; all that derive from this class are found.</summary>
internal abstract class ToolCommand
{
    public abstract string Name { get; }

    /// <summary>One line for the list of commands.</summary>
    public abstract string Summary { get; }

    /// <param name="args">What follows the command's name.</param>
    /// <returns>The exit code.</returns>
    public abstract int Run(Content content, string[] args);
}
