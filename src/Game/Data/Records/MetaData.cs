using System.Security.Cryptography;
using Mirevale.Online.CloudSaves;

namespace Mirevale.Data.Records;

public class MetaData : SaveData
{
    const int MaxMarks = 300;   // runs; beyond that, the game can't tell that a save continues an older one
    const int CounterDigits = 6;   // at the end of each mark
    const char SupersededPrefix = '-';   // marks saves the player has replaced with this one

    /// <summary>All marks of this run start with this. Different every time a save is loaded.</summary>
    readonly string _run = Convert.ToBase64String(RandomNumberGenerator.GetBytes(6));

    int _count;

    public string? GameVersion;   // the version that saved last

    public DateTime LastSaveTime;

    /// <summary>The time that identifies this save on the server. Null if it hasn't been sent there since its last mark.</summary>
    public DateTime? LastCloudSaveTime;
    public string? LastCloudSaveHash;   // what the save contained when it was last marked

    /// <summary>Identifies earlier versions of this save, from oldest to newest. A mark is added whenever the save leaves the game, so that all saves that continue it can be recognized.</summary>
    public List<string> Marks = [];
    public CloudSaveMark? SentCloudSave;   // only in old saves: the one that was being sent to the server

    public int PlayerId;

    /// <summary>Returns whether this save continues the other one, or was chosen to replace it.</summary>
    public bool IsDescendantOf(MetaData other) => other.Marks.Count > 0 && (HasMark(other.Marks[^1]) || HasMark(SupersededPrefix + other.Marks[^1]));

    /// <param name="hash">Of everything in the save.</param>
    public void Mark(string? hash)
    {
        Marks.RemoveAll(mark => mark.StartsWith(_run, StringComparison.Ordinal));
        Marks.Add(_run + $"{++_count}".PadLeft(CounterDigits, '0'));
        Marks.RemoveRange(0, Math.Max(0, Marks.Count - MaxMarks));
        (LastCloudSaveTime, LastCloudSaveHash) = (null, hash);
    }

    /// <summary>Remembers that the player has chosen this save over the other one, so that they aren't asked again. Adds a mark, so that no other save replaces this one without asking.</summary>
    public void Supersede(MetaData other)
    {
        Marks.AddRange(other.Marks.Where(mark => !HasMark(mark)).Select(static mark => SupersededPrefix + mark.TrimStart(SupersededPrefix)).ToList());
        Mark(LastCloudSaveHash);
    }

    /// <summary>Forgets what only applies to the current server: when the save was sent there, and what the player has replaced there.</summary>
    public void LeaveServer()
    {
        LastCloudSaveTime = null;
        Marks.RemoveAll(static mark => mark.StartsWith(SupersededPrefix));
    }

    /// <summary>Adds marks to old saves that don't have any. The times when they were sent to a server identify them just as well.</summary>
    /// <param name="time">When this save was made.</param>
    public void AddMarksFromTimes(DateTime? time = null)
    {
        if (Marks.Count == 0)
            Marks.AddRange(new[] { LastCloudSaveTime, SentCloudSave?.Time, time }.OfType<DateTime>().Select(static known => $"{known.Ticks}"));
        SentCloudSave = null;
    }

    bool HasMark(string mark) => Marks.Exists(own => own[..^CounterDigits] == mark[..^CounterDigits] && string.CompareOrdinal(own, mark) >= 0);
}
