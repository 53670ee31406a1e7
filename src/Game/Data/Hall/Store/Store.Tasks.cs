using KVX;
using KVX.Define;

namespace ClientDefine;

/// <summary>How far the player is with the hall's tasks.</summary>
public static partial class Store
{
    [Serializable]
    public class Task
    {
        /// <summary>The id of the present main task. "" is the first.</summary>
        public string mainProgress = "";

        /// <summary>What had been counted already when the main task began.</summary>
        public int mainParamCount;

        /// <summary>The id of the first task of the day, then its state and its reward. The second task has the same.</summary>
        public string daily1Progress = "";

        /// <summary>A constant of <see cref="Definition.Store.TaskOutput"/>.</summary>
        public int daily1State;
        public string daily1RewardId = "";
        public bool dailyReddot1;
        public string daily2Progress = "";
        public int daily2State;
        public string daily2RewardId = "";
        public string dailyTimestamp = "0";
        public bool dailyReddot2;
        public List<TaskCount> mainList = [];
        public List<TaskCount> dailyList = [];
        public List<TaskCount> levelList = [];
        public List<TaskCount> achievementList = [];
        public List<TaskCount> catDiaryList = [];
        public List<string> achievementReachAwardList = [];
        public bool dailyReddot = true;
        public bool levelReddot = true;

        /// <summary>The index of a task's counter in the list. A missing counter is added.</summary>
        public int CheckTaskData(string id, ref List<TaskCount> pCountList)
        {
            int index = pCountList.FindIndex(count => count.id == id);
            if (index < 0)
            {
                AddTaskData(id, ref pCountList);
                index = pCountList.Count - 1;
            }

            return index;
        }

        public void AddTaskData(string id, ref List<TaskCount> pList) => pList.Add(new() { id = id });
    }

    [Serializable]
    public class TaskCount : BaseProperty
    {
        public int count;

        /// <summary>"16,3,16," lists values alone, and "16#2,3#1," values with their numbers. See <see cref="HistoryText"/>.</summary>
        public string history = "";
        public int achievementProgress;
        public int achievementTipProgress;
        public int levelState;

        public void Reset()
        {
            count = achievementProgress = achievementTipProgress = levelState = 0;
            history = "";
        }

        public string[] GetHistory() => history.Split(',', StringSplitOptions.RemoveEmptyEntries);

        public int GetHistoryCount(string key) => (int)HistoryText.Parse(history).FirstOrDefault(entry => entry.Key == key).Amount;

        /// <summary>Appends the value alone when the number is below 1, else adds the number to what the value has.</summary>
        public void AddHistory(string value, int num) => history = num < 1 ? $"{history}{value}," : HistoryText.Add(history, value, num);
    }
}
