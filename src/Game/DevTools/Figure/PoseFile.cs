using Mirevale.Stick.Animation;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools.Figure;

/// <summary>A content file with either a single pose or a clip, which has a pose for every moment.</summary>
sealed class PoseFile(string path, MotionClip? clip)
{
    public string Path => path;
    public float Length => clip?.Length ?? 0;

    public static IEnumerable<PoseFile> All() =>
        [.. Assets.Paths<MotionClip>("Stick/Clips").Select(path => new PoseFile(path, Assets.Get<MotionClip>(path))), .. Assets.Paths<SO_StickPose>("StickPoses").Select(path => new PoseFile(path, null))];

    public (StickPose Pose, Vector2 HipPosition) GetPose(float time)
    {
        if (clip is null)
            return (new() { Angles = [.. Assets.Get<SO_StickPose>(path)!.Pose.Angles] }, default);
        return (new() { Angles = [.. SUtils.limbsNames.Select(name => GetValue(name, time))] }, new(GetValue("hipX", time), GetValue("hipY", time)));
    }

    /// <summary>Saves a pose to the file. In clips, this adds keys at the given time for all values that have changed.</summary>
    public void SaveStickPose(float time, StickPose pose, Vector2 hipPosition)
    {
        string file = System.IO.Path.Combine(Assets.Root, path + ".json");
        JObject json = JObject.Parse(File.ReadAllText(file));
        if (clip is null)
            json["pose"]!["angles"] = new JArray(SUtils.limbsNames.Zip(pose.Angles, RoundValue));
        else
            foreach ((string name, float value) in SUtils.limbsNames.Zip(pose.Angles).Append(("hipX", hipPosition.X)).Append(("hipY", hipPosition.Y)))
                if (RoundValue(name, value) is var rounded && rounded != RoundValue(name, GetValue(name, time)))
                    foreach (float keyTime in clip.Loop && (time == 0 || time == Length) ? [0, Length] : new[] { time })
                        SetKey((JObject)json["tracks"]!, name, keyTime, rounded);
        ReadableJson.Save(file, json);
        Assets.ClearDataCache();
        clip = clip is null ? null : Assets.Get<MotionClip>(path);
    }

    float GetValue(string name, float time) => clip!.Tracks.TryGetValue(name, out MotionTrack? track) ? track.Numbers!.Evaluate(time) : name switch { "spine0" => 180, "rleg3" or "lleg3" => -90, _ => 0 };

    /// <summary>Rounds angles to whole degrees, and positions to millimetres.</summary>
    static double RoundValue(string name, float value) => Math.Round(value, name.StartsWith("hip") ? 3 : 0);

    static void SetKey(JObject tracks, string name, float time, double value)
    {
        JToken[] otherKeys = [.. (tracks[name] ?? new JArray()).Where(key => Math.Abs((float)key[0]! - time) > 0.001f)];
        tracks[name] = new JArray(otherKeys.Append(new JArray(Math.Round(time, 3), value)).OrderBy(key => (float)key[0]!));
    }
}
