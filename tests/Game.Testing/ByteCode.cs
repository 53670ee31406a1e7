/*
 * Walks through a method's byte code one instruction at a time and yields the tokens found there.
 * The operand table gives each instruction's length, so one wrong size would misread everything
 * after it.
 */
using System.Reflection.Emit;

namespace Game.Testing;

/// <summary>Reads compiled methods, for tests that hold all code against a rule.</summary>
public static class ByteCode
{
    private const int LongCode = 0xFE;

    /// <summary>
    /// Value is signed; the cast makes two-byte codes match the keys built below, such as 0xFE01.
    /// </summary>
    private static readonly Dictionary<ushort, OperandType> operands = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => (ushort)code.Value, code => code.OperandType);

    /// <summary>What a method's code names: members, types and texts, each by its token.</summary>
    public static IEnumerable<(OperandType Kind, int Token)> TokensIn(byte[] code)
    {
        for (int at = 0; at < code.Length;)
        {
            int operation = code[at++];
            if (operation == LongCode)
                operation = (LongCode << 8) | code[at++];

            var operand = operands[(ushort)operation];
            // Reads the token without moving on; the step below skips it.
            if (operand is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType
                or OperandType.InlineString)
                yield return (operand, BitConverter.ToInt32(code, at));

            // A switch holds a count and that many targets: three targets take 4 + 12 = 16 bytes.
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + (4 * BitConverter.ToInt32(code, at)),
                _ => 4,
            };
        }
    }
}
