using QVFW;

public static partial class Common
{
    [PublicAPI]
    public static string[] Splite(string strSrc, char flag) => StringTool.Splite(strSrc, flag);

    /// <summary>The average without its fraction.</summary>
    [PublicAPI]
    public static int GetAvgAndSum(int[] intArr) => intArr.Length == 0 ? 0 : GetSum(intArr) / intArr.Length;

    [PublicAPI]
    public static int GetSum(int[] intArr) => intArr.Sum();

    /// <summary>Whether a number is a power of another, the first power included.</summary>
    [PublicAPI]
    public static bool IsPower(int number, int powerNumber)
    {
        if (number < powerNumber)
            return false;

        while (number % powerNumber == 0)
            number /= powerNumber;

        return number == 1;
    }

    [PublicAPI]
    public static string[] GetStringArray(string str) => StringTool.StringToStringArray(str);
}
