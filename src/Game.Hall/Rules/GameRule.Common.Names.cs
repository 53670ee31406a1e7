using System.Text.RegularExpressions;

public static partial class GameRule
{
    public static partial class Common
    {
        /// <summary>Replaces "%%A:12%" by the name of cat 12, and removes markers of other kinds.</summary>
        public static string ReplaceCustomName(string text) => Marker().Replace(text,
            marker => ThisFunction.SplitTrim(marker.Groups[1].Value, ':') is ["A", var catId, ..] ? Cat.GetCatName(catId) : "");

        [GeneratedRegex("%%([^%]*)%")]
        private static partial Regex Marker();
    }
}
