/// <summary>What is sent for activities, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    /// <summary>Who asks for an activity.</summary>
    public abstract class ActivityRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;
        public string? sid;
    }

    /// <summary>An answer around its record; without one when it can't be read.</summary>
    public abstract class StateOf<T> where T : class
    {
        public T? STE;
    }

    public class __TopFoodRequestBean : ActivityRequestBean;

    public class __TopFoodResponseBean : StateOf<__TopFoodResponseData>;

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

    public class __TopFoodResponseData1
    {
        public string? sid;
        public string? stime;
        public string? ktime;
        public string? jtime;
        public string? etime;
        public string? rewards;
        public string? rewards2;
        public string? times;
        public string? imgidx;
    }

    public class __LoveActivieyRequestBean : ActivityRequestBean;

    public class __LoveActivieyResponseBean : StateOf<__LoveActivieyResponseData>;

    public class __LoveActivieyResponseData
    {
        public string? stimes;
        public string? jtimes;
        public string? etimes;
        public string? counts;
        public string? uidcounts;
        public string? reward;
    }

    public class __TakeoutActivityRequestBean : ActivityRequestBean;

    public class __TakeoutActivityResponseBean : StateOf<__TakeoutActivityResponseData>;

    public class __TakeoutActivityResponseData
    {
        public string? stime;
        public string? ktime;
        public string? jtime;
        public string? etime;
        public string? times;
        public string? imgidx;
        public string? rewards;
    }

    public class __WheelActivityRequestBean : ActivityRequestBean;

    public class __WheelActivityResponseBean : StateOf<__WheelActivityResponseData>;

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
        public string? times;
    }

    public class __LabourDayActivityRequestBean : ActivityRequestBean
    {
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
        public int num;
    }
}
