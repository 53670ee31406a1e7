using System.Collections;
using System.Numerics;
using Engine;

#pragma warning disable CS8981
// The gestures of the figure, its faces and its talking. Each is a routine of its own; when two move the same part, the later one wins.
public sealed partial class people
{
    private const float NodSpeed = 4, ShakeSpeed = 8;
    private const float Move = 0.66f, Stretch = 0.6666f, Rest = 0.666f;
    private const float BreathSeconds = 3, Breath = 1.015f;

    // The clips of the parts. Each mood has two: "kaixin1" puts it on, and "kaixin" leaves it.
    private const string Idle = "dd", Plain = "chushi", Nods = "diantou";
    private const string ComesIn = "cx", GoesOut = "tc"; // of the body only
    private const string ToRight = "you", BackFromRight = "youzhuan", ToLeft = "zuo", BackFromLeft = "zuozhuan";
    private const string Happy = "kaixin", Smiling = "weixiao"; // a smile is the happy mouth alone

    // Each eye may have a second layer.
    private static readonly string[] eyes = [RightEye, RightLid, "ytk1", LeftEye, LeftLid, "ztk1"];
    private static readonly string[] headShake = [ToRight, BackFromRight, ToLeft, BackFromLeft];

    private string moodToLeave = ""; // "" while the face is plain
    private int gesturesBegun;
    private bool isBreathing;
    private Routine? talk;

    private IEnumerable<Skeleton> EyeSkeletons => eyes.Select(Bone).OfType<Skeleton>();

    private IEnumerable<Skeleton> HeadSkeletons => new[] { HeadShape, FrontHair, BackHair }.Select(Bone).OfType<Skeleton>();

    private Skeleton RigSkeleton => node[Rig]!.Get<Skeleton>()!;

    private Skeleton BodySkeleton => node[Body]!.Get<Skeleton>()!;

    /// <summary>How far the nose moves when the head turns.</summary>
    private float NoseWay => 0.02f * node[Head]!.Scale.X;

    /// <param name="id">A <see cref="PeopleAnimateEnum"/>.</param>
    public void call_ac(int id)
    {
        var gesture = (PeopleAnimateEnum)id switch
        {
            PeopleAnimateEnum.Come => lai(),
            PeopleAnimateEnum.Leave => zou(),
            PeopleAnimateEnum.Yes => diantou(),
            PeopleAnimateEnum.No => yaotou(),
            PeopleAnimateEnum.Left => Glance(ToLeft, BackFromLeft, -1),
            PeopleAnimateEnum.Right => Glance(ToRight, BackFromRight, 1),
            _ => null,
        };
        if (gesture != null)
            Run(gesture);
    }

    /// <summary>Comes in.</summary>
    private IEnumerator lai()
    {
        gesturesBegun++;
        MoveBody(ComesIn);
        yield return Wait.Seconds(0.01f);
        node[Body]!.LocalPosition = Vector3.Zero;
        yield return Wait.Seconds(1);
        PlayAnimation(BodySkeleton, Idle, clear: true, 0.7f);
        if (moodToLeave.Length > 0)
            yield break;

        foreach (var eye in EyeSkeletons)
            PlayAnimation(eye, Idle, clear: true, 0.7f);
    }

    /// <summary>Leaves.</summary>
    private IEnumerator zou()
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Visitor_LeaveSound);
        gesturesBegun++;
        MoveBody(GoesOut);
        yield return Wait.Seconds(0.01f);
    }

    private void MoveBody(string clip)
    {
        BodySkeleton.TimeScale = 1;
        PlayOnce(BodySkeleton, clip);
    }

    private static void PlayOnce(Skeleton part, string clip)
    {
        part.ClearAll();
        part.Play(0, clip, loop: false);
    }

    /// <summary>Nods.</summary>
    private IEnumerator diantou()
    {
        gesturesBegun++;
        var nose = node[Nose]!;
        float rest = nose.LocalPosition.Y;
        Skeleton[] parts = [.. HeadSkeletons, RigSkeleton];
        foreach (var part in parts)
            part.TimeScale = NodSpeed;

        for (int i = 0; i < 2; i++)
        {
            foreach (var part in parts)
                PlayOnce(part, Nods);

            nose.MoveYTo(rest - NoseWay, Move / NodSpeed);
            yield return Wait.Seconds(Rest / NodSpeed);
            nose.MoveYTo(rest, Move / NodSpeed);
            yield return Wait.Seconds(Rest / NodSpeed);
        }
    }

    /// <summary>Shakes the head.</summary>
    public IEnumerator yaotou()
    {
        gesturesBegun++;
        Run(yaotou2());

        var nose = node[Nose]!;
        float rest = nose.LocalPosition.X;
        RigSkeleton.TimeScale = ShakeSpeed;
        for (int i = 0; i < 3; i++)
        {
            foreach (string clip in headShake)
            {
                PlayOnce(RigSkeleton, clip);
                nose.MoveXTo(clip switch { ToRight => rest + NoseWay, ToLeft => -NoseWay, _ => rest }, Move / ShakeSpeed);

                // A face that is turned aside is narrower.
                bool isAside = clip is ToRight or ToLeft;
                node[Mouth]!.ScaleTo(new Vector3(isAside ? 0.9f : 1, 1, 1), Stretch / ShakeSpeed);
                node[Eyes]!.ScaleTo(new Vector3(isAside ? 0.96f : 1, 1, 1), Stretch / ShakeSpeed);
                yield return Wait.Seconds(Rest / ShakeSpeed);
            }
        }
    }

    /// <summary>Shakes head and hair while the face is shaking.</summary>
    public IEnumerator yaotou2()
    {
        foreach (var part in HeadSkeletons)
            part.TimeScale = ShakeSpeed;

        yield return Wait.Seconds(0.005f);

        for (int i = 0; i < 3; i++)
        {
            foreach (string clip in headShake)
            {
                foreach (var part in HeadSkeletons)
                    PlayOnce(part, clip);

                yield return Wait.Seconds(Rest / ShakeSpeed);
            }
        }
    }

    /// <summary>Looks aside after some seconds, and back again, unless another gesture begins meanwhile.</summary>
    private IEnumerator Glance(string there, string back, int way)
    {
        int begun = gesturesBegun;
        yield return Wait.Seconds(2 + World.Random.Next(5));
        foreach (var part in HeadSkeletons.Append(RigSkeleton))
            part.TimeScale = 1;

        var nose = node[Nose]!;
        float rest = nose.LocalPosition.X;
        Turn(there, rest + (way * NoseWay));
        yield return Wait.Seconds(2 + World.Random.Next(5));
        Turn(back, rest);
        yield return Wait.Seconds(5 + World.Random.Next(5));

        void Turn(string clip, float x)
        {
            if (gesturesBegun != begun)
                return;

            foreach (var part in HeadSkeletons)
            {
                // The delay lets the face turn before the hair.
                part.ClearAll();
                part.Queue(0, clip, loop: false, delay: 0.1f);
            }

            PlayOnce(RigSkeleton, clip);
            nose.MoveXTo(x, Move);
        }
    }

    /// <param name="value">
    /// Face and gesture, as "2-3": happy, and shaking the head. Faces are 1 plain, 2 happy, 3 sad, 4 puzzled, 5 angry, 6 surprised and
    /// 7 smiling; 0 keeps the one that is worn. A third part names a sticker.
    /// </param>
    /// <param name="auto">Whether the face becomes plain again by itself.</param>
    public void expression(string value, bool auto, int SayTime)
    {
        string[] parts = value.Split('-');
        string face = parts[0];
        string? gesture = parts.ElementAtOrDefault(1);
        if (parts.Length > 2)
            PlayBiaoQing2(parts[2]);
        if (gesture == "2")
            call_ac((int)PeopleAnimateEnum.Yes);
        if (gesture == "3")
            call_ac((int)PeopleAnimateEnum.No);
        if (face == "0")
            return;

        if (face == "1")
            Run(play_chushi());

        string mood = face switch
        {
            "2" => Happy,
            "3" => "nanguo",
            "4" => "yihuo",
            "5" => "shengqi",
            "6" => "jingya",
            "7" => Smiling,
            _ => ""
        };
        if (mood.Length > 0)
        {
            PlayBiaoQing(mood + "1");
            moodToLeave = mood;
        }

        if (auto)
            Run(play_chushi());
    }

    /// <summary>Shows a sticker in front of the face. It disappears by itself.</summary>
    public void PlayBiaoQing2(string name)
    {
        if (PlayGameFactory.GetAssetFactory().LoadPrefabResource("du/Expression/", name) is not { } sticker)
            return;

        sticker.SetParent(node[Face], keepPlace: false);
        sticker.LocalPosition = new Vector3(0, -0.4f, -0.01f);
        sticker.LocalScale = Vector3.One;
        sticker.Layer = Object.Layer;
        foreach (var child in sticker.Children)
            child.Layer = Object.Layer;
    }

    /// <summary>Shows a face.</summary>
    /// <param name="name">A mood to put on or to leave, <see cref="Plain"/>, or "lai" and "zou" for the body that comes or leaves.</param>
    private void PlayBiaoQing(string name)
    {
        string clip = name.Replace(Smiling, Happy, StringComparison.Ordinal);
        if (clip is "lai" or "zou")
        {
            MoveBody(clip == "lai" ? ComesIn : GoesOut);
            return;
        }

        foreach (string part in (string[])[MouthShape, LeftBrow, RightBrow])
            Follow(Bone(part), delay: 0);

        bool leavesEyes = name.StartsWith(Smiling, StringComparison.Ordinal);
        if (leavesEyes)
            return;

        foreach (var eye in EyeSkeletons)
            Follow(eye, delay: 0.1f);
        if (clip == Plain)
            After(0.15f, Playdd);

        void Follow(Skeleton? part, float delay)
        {
            if (part == null)
                return;

            part.TimeScale = 1;
            part.Queue(0, clip, loop: false, delay);
        }
    }

    /// <summary>Returns the eyes to their idle look, and lets the figure breathe from then on.</summary>
    private void Playdd()
    {
        foreach (var eye in EyeSkeletons)
            PlayAnimation(eye, Idle, clear: true, 1);

        node[Body]!.StopTweens();
        if (isBreathing)
            return;

        isBreathing = true;
        float breath = Breath * Object.LocalScale.X;
        Object.ScaleTo(new Vector3(breath, breath, Object.LocalScale.Z), BreathSeconds).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);
    }

    /// <summary>Returns the face to its plain look.</summary>
    public IEnumerator play_chushi()
    {
        yield return Wait.Seconds(2);
        if (moodToLeave.Length > 0)
        {
            yield return Wait.Seconds(0.5f);
            PlayBiaoQing(moodToLeave);
            moodToLeave = "";
        }

        PlayBiaoQing(Plain);
    }

    /// <summary>Moves the mouth as if talking, for a number of shapes.</summary>
    public void PlaySay(int SayTime)
    {
        talk?.Stop();
        talk = Run(say(SayTime));
    }

    public IEnumerator say(int saytime)
    {
        var plain = Bone(MouthShape)!.Object;
        MouthObj.ActiveSelf = true;
        var shapes = MouthObj.Children;
        Show(null);

        for (int count = 0; count < saytime; count++)
        {
            if (MouthObj.LocalPosition.Z == 0)
                plain.ActiveSelf = false;

            Show(shapes[World.Random.Next(shapes.Count)]);
            yield return Wait.Seconds(World.Random.Next(10, 25) * 0.01f);
            Show(null);
            if (World.Random.Next(100) < 51)
                continue;

            plain.ActiveSelf = true;
            yield return Wait.Seconds(World.Random.Next(10, 25) * 0.01f);
        }

        plain.ActiveSelf = true;

        void Show(SceneObject? shape)
        {
            foreach (var other in shapes)
                other.ActiveSelf = other == shape;
        }
    }
}
