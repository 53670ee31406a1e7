namespace LocalServer.Answers;

/// <summary>Files the players' reports about chat messages and contest entries.</summary>
internal sealed class Reports : Feature
{
    private const string Name = "reports";
    private const int MostKept = 100;

    public Reports(Back back) : base(back) => OnState("zodizi/Gameguilds/addreport.html", ask => File(ask) ? 1 : 0);

    /// <summary>A report that is sent again is accepted, and filed once.</summary>
    private bool File(Ask ask)
    {
        if (ask.Text("uid").Length == 0 || ask.Text("retype").Length == 0)
            return false;

        var filed = Back.Load<List<string>>(Name);
        string report = Engine.ObjectJson.Write(ask.Data);
        if (!filed.Contains(report))
            Back.Save(Name, filed.Append(report).TakeLast(MostKept).ToList());

        return true;
    }
}
