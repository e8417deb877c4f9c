using System.Security.Cryptography;
using Mirevale.Online.CloudSaves;

namespace Mirevale.Data.Records;

public class MetaData : SaveData
{
    /// <summary>Of runs. Who goes on from a save that is older than so many is asked.</summary>
    const int MostMarks = 300;

    /// <summary>Of a mark's end, which counts those of one run.</summary>
    const int Digits = 6;

    /// <summary>Stands before the marks of a save in place of which the player has chosen this one.</summary>
    const char SupersededPrefix = '-';

    /// <summary>How the marks of this run begin. A save that is read begins another one.</summary>
    readonly string _run = Convert.ToBase64String(RandomNumberGenerator.GetBytes(6));

    int _count;

    /// <summary>The one that saved last.</summary>
    public string? GameVersion;

    public DateTime LastSaveTime;

    /// <summary>By which the server knows what this save was at its last mark. Null if it doesn't have that yet.</summary>
    public DateTime? LastCloudSaveTime;

    /// <summary>What was in this save at its last mark.</summary>
    public string? LastCloudSaveHash;

    /// <summary>Whatever leaves the game, for a server or to wait for its player, has a mark like no other, and all that goes on from it keeps that, or a later one of the same run. The newest is the last.</summary>
    public List<string> Marks = [];

    /// <summary>In saves from before: one that was on its way to the server.</summary>
    public CloudSaveMark? SentCloudSave;

    public int PlayerId;

    /// <summary>Or he has chosen it in place of the other.</summary>
    public bool IsDescendantOf(MetaData other) => other.Marks.Count > 0 && (Holds(other.Marks[^1]) || Holds(SupersededPrefix + other.Marks[^1]));

    /// <param name="hash">Of what is in this save.</param>
    public void Mark(string? hash)
    {
        Marks.RemoveAll(mark => mark.StartsWith(_run, StringComparison.Ordinal));
        Marks.Add(_run + $"{++_count}".PadLeft(Digits, '0'));
        Marks.RemoveRange(0, Math.Max(0, Marks.Count - MostMarks));
        (LastCloudSaveTime, LastCloudSaveHash) = (null, hash);
    }

    /// <summary>The player has chosen this one, and isn't asked about the other again. That is a deed as any other: what was played elsewhere doesn't take its place unasked.</summary>
    public void Outlive(MetaData other)
    {
        Marks.AddRange(other.Marks.Where(mark => !Holds(mark)).Select(static mark => SupersededPrefix + mark.TrimStart(SupersededPrefix)).ToList());
        Mark(LastCloudSaveHash);
    }

    /// <summary>Another server has another save, or none, and what he has chosen here takes nothing from him there.</summary>
    public void LeaveServer()
    {
        LastCloudSaveTime = null;
        Marks.RemoveAll(static mark => mark.StartsWith(SupersededPrefix));
    }

    /// <summary>Saves from before have no marks. The times by which a server knew them do as well.</summary>
    /// <param name="time">Of this one.</param>
    public void MarkByTimes(DateTime? time = null)
    {
        if (Marks.Count == 0)
            Marks.AddRange(new[] { LastCloudSaveTime, SentCloudSave?.Time, time }.OfType<DateTime>().Select(static known => $"{known.Ticks}"));
        SentCloudSave = null;
    }

    bool Holds(string mark) => Marks.Exists(own => own[..^Digits] == mark[..^Digits] && string.CompareOrdinal(own, mark) >= 0);
}
