using System.Globalization;
using System.Text.RegularExpressions;

namespace KVX;

/// <summary>Numbers of identity cards.</summary>
public static partial class Function
{
    /// <summary>Resident identity card numbers as GB 11643 defines them, with 18 characters or the older 15.</summary>
    public static partial class IdCard
    {
        private static readonly int[] weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

        public struct IdCardInfo
        {
            /// <summary>The first six digits of the number, which stand for a region.</summary>
            public string? code;
            public DateTime birthDate;

            /// <summary>True for a man.</summary>
            public bool sex;
        }

        public static bool IsMatchRule(string? pCardId)
        {
            if (string.IsNullOrEmpty(pCardId))
                return false;

            bool matches = Read(pCardId) != null;
            Log.Info("Match IDCard Rule :" + matches);
            return matches;
        }

        /// <summary>What the number says of its owner; an empty record for one that is not well formed.</summary>
        public static IdCardInfo GetInfo(string? pCardId) => string.IsNullOrEmpty(pCardId) ? default : Read(pCardId) ?? default;

        public static int GetAge(string pIdCardNo, DateTime now) => GetAge(GetInfo(pIdCardNo).birthDate, now);

        public static int GetAge(DateTime birthDate, DateTime now)
        {
            bool beforeBirthday = (now.Month, now.Day).CompareTo((birthDate.Month, birthDate.Day)) < 0;
            return System.Math.Max(0, now.Year - birthDate.Year - (beforeBirthday ? 1 : 0));
        }

        private static IdCardInfo? Read(string number)
        {
            bool isNew = number.Length == 18;
            if (isNew
                ? !NewNumber().IsMatch(number) || CheckCharacter(number) != char.ToUpperInvariant(number[17])
                : number.Length != 15 || !OldNumber().IsMatch(number))
            {
                return null;
            }

            // Numbers of 15 characters were given out in the twentieth century only.
            string date = isNew ? number[6..14] : "19" + number[6..12];
            int sequenceEnd = isNew ? 17 : 15;
            return DateTime.TryParseExact(date, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var birthDate)
                ? new IdCardInfo { code = number[..6], birthDate = birthDate, sex = number[sequenceEnd - 1] % 2 == 1 }
                : null;
        }

        private static char CheckCharacter(string number)
        {
            int sum = 0;
            for (int i = 0; i < weights.Length; i++)
                sum += weights[i] * (number[i] - '0');

            return "10X98765432"[sum % 11];
        }

        [GeneratedRegex(@"^[1-9]\d{5}(18|19|[23]\d)\d{2}(0[1-9]|1[0-2])([0-2][1-9]|10|20|30|31)\d{3}[0-9Xx]$", RegexOptions.ECMAScript)]
        private static partial Regex NewNumber();

        [GeneratedRegex(@"^[1-9]\d{5}\d{2}(0[1-9]|1[0-2])([0-2][1-9]|10|20|30|31)\d{3}$", RegexOptions.ECMAScript)]
        private static partial Regex OldNumber();
    }
}
