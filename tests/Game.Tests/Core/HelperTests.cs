/*
 * Checks the helpers for time, records, text, identity numbers, encryption and random draws
 * against fixed examples. The constructor builds a world on a manual clock and seeds it, and the
 * static helpers take their time from that world. A test therefore moves the clock field and calls
 * the helper again. Dispose closes the world after each case.
 */
using System.Globalization;
using Engine;
using KVX;
using KVX.Define;

namespace Game.Tests.Core;

public sealed class HelperTests : IDisposable
{
    private readonly ManualClock clock = new();
    private readonly World world;

    public HelperTests()
    {
        world = new World(clock: clock);
        // Makes the draws repeatable, so the tests on random numbers give the same result in each
        // run.
        world.Seed(1);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Stamps_follow_the_players_wall_clock()
    {
        // Stamp 0 reads as eight in the morning, so stamps are turned into dates with an offset of
        // eight hours.
        Assert.Equal(new DateTime(1970, 1, 1, 8, 0, 0), TimeUtil.GetTime(0));
        Assert.Equal(world.Time.Date.DateTime, TimeUtil.GetTime(TimeUtil.GetTimeStamp()));
        Assert.Equal(TimeUtil.GetTimeStampNow(), TimeUtil.ConvertDateTimeToSeconds(world.Time.Date.DateTime));
        long midnight = TimeUtil.ConvertDateTimeToSeconds(new DateTime(2026, 3, 2));
        Assert.False(TimeUtil.IsSameDay(midnight - 1, midnight));
        Assert.True(TimeUtil.IsSameDay(midnight, midnight + 86399));

        long even = TimeUtil.GetTimeStampNow();
        clock.Now = clock.Now.AddSeconds(0.5);
        // Half seconds round to the even neighbour: with an even start, 0.5 later gives the same
        // stamp and 1.5 later gives two more.
        Assert.Equal(even, TimeUtil.GetTimeStampNow());
        clock.Now = clock.Now.AddSeconds(1);
        Assert.Equal(even + 2, TimeUtil.GetTimeStampNow());
    }

    /// <summary>
    /// From evening to noon only 11.5 hours pass in spring and 13.5 in autumn, yet both must count
    /// as a new day. Ten hours after noon it is 22:00 on the same date.
    /// </summary>
    [Theory]
    [InlineData("2026-03-28T23:30+01:00", "2026-03-29T12:00+02:00")]
    [InlineData("2026-10-24T23:30+02:00", "2026-10-25T12:00+01:00")]
    public void Summer_time_moves_no_moment_to_another_day(string evening, string noon)
    {
        clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        clock.Now = DateTimeOffset.Parse(evening, CultureInfo.InvariantCulture);
        long taken = TimeUtil.GetTimeStampNow();
        Assert.False(KVX.Rule.Time.IsNewDay(taken));
        clock.Now = DateTimeOffset.Parse(noon, CultureInfo.InvariantCulture);
        Assert.True(KVX.Rule.Time.IsNewDay(taken));
        long noonStamp = TimeUtil.GetTimeStampNow();
        clock.Now = clock.Now.AddHours(10);
        Assert.False(KVX.Rule.Time.IsNewDay(noonStamp));
    }

    /// <summary>
    /// 90061 seconds are 86400 + 3600 + 60 + 1, so one day, one hour, one minute and one second.
    /// DiffHourTime folds the day into 25 hours, and DiffTime1 takes the later stamp first.
    /// </summary>
    [Theory]
    [InlineData(59, "00:00:59", "00:00:59", "00:00:59")]
    [InlineData(90061, "1天 01:01:01", "1天 01小时", "25:01:01")]
    public void Durations_read_as_clock_texts(int seconds, string full, string brief, string hours)
    {
        Assert.Equal(full, TimeUtil.DiffTime(1000, 1000 + seconds));
        Assert.Equal(brief, TimeUtil.DiffTime1(1000 + seconds, 1000));
        Assert.Equal(hours, TimeUtil.DiffHourTime(1000, 1000 + seconds));
    }

    [Fact]
    public void Records_are_found_by_the_text_of_their_id_and_sorted_by_its_number()
    {
        List<KeyPair> rows = [new() { id = "10", key = "a" }, new() { id = "9", key = "b" }, new() { id = "0100", value = "c" }];
        Assert.Equal(0, Util.GetListIndexById(10, rows));
        // Ids are compared as text, so 100 doesn't find "0100". Sorting goes by number instead and
        // puts that record last, where text order would put it first.
        Assert.Equal(-1, Util.GetListIndexById(100, rows));
        Assert.Same(rows[1], Util.GetListDataByKey("b", rows));
        Assert.Null(Util.GetListDataById(" 9", rows));
        rows.Sort();
        Assert.Equal(["9", "10", "0100"], rows.Select(row => row.id));
    }

    [Fact]
    public void Copies_share_nothing_with_their_originals()
    {
        var original = new Dictionary<string, List<KeyPair>> { ["cats"] = [new() { id = "1", key = "橘猫" }] };
        var copy = Function.DeepCopy(original);
        original["cats"][0].key = "";
        Assert.Equal("1", copy["cats"][0].id);
        Assert.Equal("橘猫", copy["cats"][0].key);
        Assert.Equal("key", Function.GetVarName<KeyPair>(pair => pair.key));
    }

    [Fact]
    public void Cells_split_into_their_values()
    {
        // Outer blanks are trimmed and empty cells dropped, but the blank inside " 2" stays.
        // SplitCommaAntway keeps the empty cell.
        Assert.Equal(["1", " 2"], ThisFunction.SplitComma(" 1,, 2 "));
        Assert.Equal(["1", "", "2"], ThisFunction.SplitCommaAntway("1,,2"));
        Assert.Empty(ThisFunction.SplitVerticalLine(null));
        // The searched value is trimmed and the list's entries are not, so "b" isn't found in "a,
        // b".
        Assert.True(ThisFunction.IsExistInArrayString(" b ", "a,b"));
        Assert.False(ThisFunction.IsExistInArrayString("b", "a, b"));
        // Matches don't overlap: "aaaa" holds "aa" twice, not three times.
        Assert.Equal(2, ThisFunction.SubstringCount("aaaa", "aa"));
    }

    /// <summary>
    /// A symbol made of several code units, such as a heart with its variation selector, gives one
    /// question mark. A letter with a separate accent is replaced too, while the single character é
    /// stays.
    /// </summary>
    [Theory]
    [InlineData("你好\U0001F600", "你好?")]
    [InlineData("❤️猫", "?猫")]
    [InlineData("e\u0301é㊀　", "?é?　")]
    public void Symbols_in_names_become_question_marks(string name, string shown) =>
        Assert.Equal(shown, Function.Emoji.ReplaceEmojiText(name));

    /// <summary>
    /// The 17 digits, weighted as the standard for these numbers lays down, sum to 167. That leaves
    /// 2 when divided by 11, which stands for X. The 15-digit form has no check character and a
    /// two-digit year.
    /// </summary>
    [Theory]
    [InlineData("11010519491231002X", true)]
    [InlineData("11010519491231002x", true)]
    [InlineData("110105194912310021", false)]
    [InlineData("110105491231002", true)]
    [InlineData("11010519491331002X", false)]
    [InlineData("110105490230002", false)]
    [InlineData("1101054912310021", false)]
    [InlineData("110105491231002\n", false)]
    [InlineData("", false)]
    public void Identity_numbers_need_a_real_date_and_the_right_check_character(string number, bool isValid)
    {
        using var log = Log.Capture();
        Assert.Equal(isValid, Function.IdCard.IsMatchRule(number));
        var info = Function.IdCard.GetInfo(number);
        Assert.Equal(isValid ? "110105" : null, info.code);
        Assert.Equal(isValid ? new DateTime(1949, 12, 31) : default, info.birthDate);
        Assert.False(info.sex);
        // One day short of the nineteenth birthday the age is still 18.
        Assert.Equal(18, Function.IdCard.GetAge(new DateTime(2000, 6, 15), new DateTime(2019, 6, 14)));
    }

    /// <summary>
    /// AES works in blocks of 16 bytes and padding is always added, so 15 bytes fit one block and
    /// 16 bytes need a second.
    /// </summary>
    [Theory]
    [InlineData(15, 16)]
    [InlineData(16, 32)]
    public void What_is_encrypted_can_be_read_again(int length, int encryptedLength)
    {
        const string key = "0123456789abcdef";
        byte[] secret = [.. Enumerable.Range(1, length).Select(i => (byte)i)];
        byte[] encrypted = EncryptUtil.AES.AESEncrypt(secret, key);
        Assert.Equal(encryptedLength, encrypted.Length);
        Assert.Equal(secret, EncryptUtil.AES.AESDecrypt(encrypted, key));
        Assert.Equal(secret, EncryptUtil.AES.Decryptor(EncryptUtil.AES.Encryptor(secret, key, key), key, key));
        Assert.Equal("猫咪 cafe", EncryptUtil.XOR(EncryptUtil.XOR("猫咪 cafe", "key"), "key"));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", EncryptUtil.MD5("abc"));
        Assert.True(EncryptUtil.AES.Encrypt222() && EncryptUtil.AES.TestAes());
    }

    [Fact]
    public void The_address_of_an_object_is_that_of_its_head()
    {
        // Pinned so that the collector can't move the array between the two address readings. The
        // elements lie a little after the object's head.
        byte[] resting = GC.AllocateArray<byte>(8, pinned: true);
        long content = System.Runtime.InteropServices.Marshal.UnsafeAddrOfPinnedArrayElement(resting, 0);
        Assert.InRange(content - Function.GetObjectAddress(resting), 1, 32);
        Assert.Equal($"{Function.GetObjectAddress(resting)}", Function.GetReferenceTypeObjectAddress(resting));
        Assert.NotEqual(0, Function.GetObjectAddress2(resting));
    }

    [Fact]
    public void Draws_stay_in_their_ranges()
    {
        Assert.Equal([1, 2, 3, 4, 5], Enumerable.Range(0, 200).Select(_ => Function.GetRandomNum(1, 5)).Distinct().Order());
        Assert.Equal([0, 1, 2], Function.GetRandomNum(3, 0, 2).Order());
        // The top value 9 turns up only when all ten numbers are asked for, and then it comes
        // last. Nine draws leave it out.
        Assert.Equal(9, Function.GetNoRepeatRandomNum(10, 0, 9)[^1]);
        Assert.DoesNotContain(9, Function.GetNoRepeatRandomNum(9, 0, 9));
        // A range with too few numbers repeats them here, whereas getRandomNum goes past its upper
        // bound: three draws from 1 to 2 give 1, 2 and 3.
        Assert.Equal([4, 4, 4], Function.GetNoRepeatRandomNum(3, 4, 4));
        Assert.Equal([1, 2, 3], RandomMethod.getRandomNum(3, 1, 2).Order());
        Assert.Equal([5], RandomMethod.getRandomNum(1, 5, 5));
        using var log = Log.Capture();
        // Bounds in the wrong order give back the first one and log a single error.
        Assert.Equal(9, Function.GetRandomNum(9, 3));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void Weighted_draws_take_each_item_once_and_never_one_without_weight()
    {
        var counts = new Dictionary<string, int> { ["cat"] = 0, ["dog"] = 0, ["none"] = 0 };
        for (int i = 0; i < 1000; i++)
        {
            List<string> items = ["cat", "none", "dog"];
            List<int> weights = [30, 0, 10];
            // The drawn item leaves both lists along with its weight. Asking for three of the
            // remaining two yields one, as "none" has weight 0.
            counts[RandomMethod.ControllerRandomExtract(1, items, weights)[0]]++;
            Assert.Equal(2, items.Count);
            Assert.Equal(2, weights.Count);
            Assert.Single(RandomMethod.ControllerRandomExtract(3, items, weights));
        }

        Assert.Equal(0, counts["none"]);
        // The cat's share is 30 of 40, so about 750 of 1000 draws.
        Assert.InRange(counts["cat"], 700, 800);
    }
}
