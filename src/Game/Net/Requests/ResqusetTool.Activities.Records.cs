/// <summary>What is sent for activities, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    /// <summary>Whoever asks for an activity. The sid is the number of the player's server.</summary>
    public abstract class ActivityRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;
        public string? sid;
    }

    /// <summary>A server answer that carries a record. STE is null when the record can't be read.</summary>
    public abstract class StateOf<T> where T : class
    {
        public T? STE;
    }

    public class __TopFoodRequestBean : ActivityRequestBean;

    /// <summary>The older clover ranking. Times are as in the newer one.</summary>
    public class __TopFoodResponseData
    {
        public string? sid;
        public string? stime;
        public string? etime;
        public string? rewards1;
        public string? rewards2;
        public string? times;
        public string? days;
    }

    public class __TopFoodResponseBean1 : StateOf<__TopFoodResponseData1>;

    /// <summary>The clover ranking. All times are seconds.</summary>
    public class __TopFoodResponseData1
    {
        public string? sid;

        /// <summary>Its beginning, opening, settlement and end.</summary>
        public string? stime;
        public string? ktime;
        public string? jtime;
        public string? etime;

        /// <summary>The top prize: in the coffee shop, and in all others.</summary>
        public string? rewards;
        public string? rewards2;

        /// <summary>The server's time.</summary>
        public string? times;

        /// <summary>Which picture leads there.</summary>
        public string? imgidx;
    }

    public class __LoveActivieyRequestBean : ActivityRequestBean;

    public class __LoveActivieyResponseBean : StateOf<__LoveActivieyResponseData>;

    /// <summary>The donations. The times are its beginning, settlement and end.</summary>
    public class __LoveActivieyResponseData
    {
        public string? stimes;
        public string? jtimes;
        public string? etimes;

        /// <summary>Hearts of all players, and of the one who asks.</summary>
        public string? counts;
        public string? uidcounts;

        /// <summary>A present for each way to give, joined by "#".</summary>
        public string? reward;
    }

    public class __TakeoutActivityRequestBean : ActivityRequestBean;

    public class __TakeoutActivityResponseBean : StateOf<__TakeoutActivityResponseData>;

    /// <summary>The takeout activity. Times are as in the clover ranking.</summary>
    public class __TakeoutActivityResponseData
    {
        public string? stime;
        public string? ktime;
        public string? jtime;
        public string? etime;
        public string? times;
        public string? imgidx;

        /// <summary>
        /// What can be exchanged, joined by "|": "3#2,2000,1#20" costs 3 of the activity's coins, brings one note, and can be had 20 times.
        /// </summary>
        public string? rewards;
    }

    public class __WheelActivityRequestBean : ActivityRequestBean;

    public class __WheelActivityResponseBean : StateOf<__WheelActivityResponseData>;

    /// <summary>When the wheel's activity runs. Only the two times are read.</summary>
    public class __WheelActivityResponseData
    {
        public string? stime;
        public string? etime;
        public string? times;
        public string? imgidx;
        public string? rewards;
    }

    public class __CompetitionActivityRequestBean : ActivityRequestBean;

    public class __CompetitionActivityResponseBean : StateOf<__CompetitionActivityResponseData>;

    public class __CompetitionActivityResponseData
    {
        public string? stime;
        public string? etime;

        /// <summary>The server's time.</summary>
        public string? times;
    }

    public class __LabourDayActivityRequestBean : ActivityRequestBean
    {
        /// <summary>Which of the server's limited shops is meant.</summary>
        public int type;
    }

    public class __LabourDayActivityResponseBean : StateOf<__LabourDayActivityResponseData>;

    public class __LabourDayActivityResponseData
    {
        public string? stime;
        public string? etime;
        public string? times;
        public string? imgidx;
        public string? rewards;
        public string? counts;

        /// <summary>How many are left for sale. The activity ends when there are none.</summary>
        public int num;
    }
}
