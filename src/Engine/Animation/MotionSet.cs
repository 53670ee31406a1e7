namespace Engine;

/// <summary>
/// The motions of one file on one object. It is made while nothing has moved yet, as it remembers where everything stands at rest.
/// </summary>
internal sealed class MotionSet
{
    private readonly Dictionary<string, (Motion Motion, TrackPlayer[] Tracks)> motions = [];
    private readonly Dictionary<SceneObject, RestPlace> rests = [];

    public MotionSet(SceneObject root, string file)
    {
        foreach (var motion in root.World.Motions.Get(file).Values)
        {
            First ??= motion;
            motions[motion.Name] = (motion, [.. motion.Tracks.Select(track => new TrackPlayer(root, track, file, this))]);
        }
    }

    public Motion? First { get; }

    public IEnumerable<TrackPlayer> AllTracks => motions.Values.SelectMany(m => m.Tracks);

    public Motion? Find(string name) => motions.GetValueOrDefault(name).Motion;

    public TrackPlayer[] TracksOf(Motion motion) => motions[motion.Name].Tracks;

    public RestPlace RestOf(SceneObject o) => rests.TryGetValue(o, out var known) ? known : rests[o] = new RestPlace(o);

    /// <summary>Where something else has moved an object meanwhile, takes its new place as the place at rest.</summary>
    public void Settle()
    {
        foreach (var rest in rests.Values)
            rest.Settle();
    }

    public void Show(Motion motion, float time, float weight = 1)
    {
        foreach (var track in TracksOf(motion))
            track.Show(time, weight);
    }

    public void Pass(Motion motion, float after, float upTo, bool loops)
    {
        foreach (var track in TracksOf(motion))
            track.Pass(after, upTo, loops ? motion.Length : 0);
    }
}
