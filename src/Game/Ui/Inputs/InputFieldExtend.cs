using System.Text.RegularExpressions;
using Engine;

/// <summary>An input field that takes only what belongs into a nickname, a person's name or an identity card number.</summary>
public sealed partial class InputFieldExtend : InputField
{
    public const string REGEX_Nickname = "^[一-龥A-Za-z0-9]+$";
    public const string REGEX_Name = "^[一-龥·]+$";
    public const string REGEX_IdCard = "^[0-9]+$";
    public const string REGEX_IdCard_18 = "^[xX0-9]$";

    private const int DigitsOfIdCard = 17;

    public enum InputRequirementType
    {
        None = 0,
        Nickname = 1,
        Name = 2,
        IdCard = 3,
    }

    public InputRequirementType inputRequirementType { get; set; }

    /// <summary>Words that the field doesn't let anybody complete.</summary>
    public string[] dirtyWord { get; set; } = [];

    protected override string Admit(string input) =>
        input.Length > 0 && Fits(input) && !dirtyWord.Any((Text + input).Contains) ? input : "";

    private bool Fits(string input) => inputRequirementType switch
    {
        InputRequirementType.Nickname => Nickname().IsMatch(input),
        InputRequirementType.Name => PersonName().IsMatch(input),
        InputRequirementType.IdCard => (Text.Length < DigitsOfIdCard ? IdCard() : IdCardEnd()).IsMatch(input),
        _ => true,
    };

    [GeneratedRegex(REGEX_Nickname)]
    internal static partial Regex Nickname();

    [GeneratedRegex(REGEX_Name)]
    private static partial Regex PersonName();

    [GeneratedRegex(REGEX_IdCard)]
    private static partial Regex IdCard();

    [GeneratedRegex(REGEX_IdCard_18)]
    private static partial Regex IdCardEnd();
}
