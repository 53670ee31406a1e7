using Engine;

// The figures of the visitors. A visitor who comes twice a day has the same figure both times.
public sealed partial class VisitorsController
{
    /// <summary>The figure of a role, and how many visits it is still needed for.</summary>
    public sealed class PeopleInfo
    {
        public string id = "";
        public int count;
        public people? peo;
    }

    public List<PeopleInfo> peopleList { get; } = [];

    internal people? PersonOf(string roleId) => peopleList.Find(person => person.id == roleId)?.peo;

    private void Invite(string roleId)
    {
        if (peopleList.Find(person => person.id == roleId) is { } known)
            known.count++;
        else
            peopleList.Add(new PeopleInfo { id = roleId, count = 1, peo = InitPeople(roleId) });
    }

    /// <summary>Hides a figure after a visit, and releases it after the last one.</summary>
    private void DismissPerson(string roleId)
    {
        if (peopleList.Find(person => person.id == roleId) is not { } visited)
            return;

        if (visited.count > 0 && visited.peo.Alive()?.Object is { } figure)
        {
            figure.SetParent(Object, keepPlace: false);
            figure.ActiveSelf = false;
            visited.count--;
        }

        if (visited.count > 0)
            return;

        visited.peo.Alive()?.Object.Destroy();
        peopleList.Remove(visited);
    }

    private void DismissAll()
    {
        foreach (var person in peopleList)
            person.peo.Alive()?.Object.Destroy();

        peopleList.Clear();
    }

    /// <summary>Makes a figure that stays hidden until its visitor comes.</summary>
    public people? InitPeople(string customerId)
    {
        if (PlayGameFactory.GetAssetFactory().LoadPrefabResource(people.ResourcePath, "people") is not { } figure)
            return null;

        figure.SetParent(Object, keepPlace: false);
        var person = figure.Get<people>();
        person?.InitPeople(customerId);
        figure.ActiveSelf = false;
        return person;
    }
}
