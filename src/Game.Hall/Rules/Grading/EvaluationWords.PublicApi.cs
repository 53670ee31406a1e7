public static partial class EvaluationWords
{
    extension(CustomerManager manager)
    {
        /// <summary>Puts the word for a size into a text.</summary>
        [PublicAPI]
        public string PutZodiziC(string str, string zodiziId) => str.Replace("C", SizeWord(zodiziId), StringComparison.Ordinal);

        /// <summary>Puts the word for a second size into a text.</summary>
        [PublicAPI]
        public string PutZodiziD(string str, string zodiziId) => str.Replace("D", SizeWord(zodiziId), StringComparison.Ordinal);
    }
}
