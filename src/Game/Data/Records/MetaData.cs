using System.Security.Cryptography;
using Mirevale.Online.CloudSaves;

namespace Mirevale.Data.Records;

public class MetaData : SaveData
{
    const int MaxMarks = 300;   // marks identify earlier versions of the save, usually one per session
    const int CounterDigits = 6;   // length of the counter at the end of each mark
    const char SupersededPrefix = '-';   // at the start of marks copied from saves the player has replaced with this one

    /// <summary>The random prefix of all marks added in this session.</summary>
    readonly string _sessionPrefix = Convert.ToBase64String(RandomNumberGenerator.GetBytes(6));

    int _count;

    public string? GameVersion;   // the version of the game that last saved
    public DateTime LastSaveTime;

    /// <summary>The upload time, which identifies this save on the server. Null if the save hasn't been uploaded since the last mark was added.</summary>
    public DateTime? LastCloudSaveTime;
    public string? LastCloudSaveHash;   // hash of the save's contents when it was last marked

    /// <summary>Identifies earlier versions of this save, from oldest to newest. If the save has changed, a mark is added before it is uploaded or compared with another save.</summary>
    public List<string> Marks = [];
    public CloudSaveMark? SentCloudSave;   // only in old saves: identifies the cloud save that was being uploaded
    public int PlayerId;

    /// <summary>Returns whether this save is a later version of the other one, or was chosen to replace it.</summary>
    public bool IsDescendantOf(MetaData other) => other.Marks.Count > 0 && HasMark(other.Marks[^1]) || HasSuperseded(other);

    /// <summary>Returns whether the player chose this save to replace the other one on the current server.</summary>
    public bool HasSuperseded(MetaData other) => other.Marks.Count > 0 && HasMark(SupersededPrefix + other.Marks[^1]);

    /// <param name="hash">The hash of the save's contents.</param>
    public void Mark(string? hash)
    {
        Marks.RemoveAll(mark => mark.StartsWith(_sessionPrefix, StringComparison.Ordinal));
        Marks.Add(_sessionPrefix + $"{++_count}".PadLeft(CounterDigits, '0'));
        Marks.RemoveRange(0, Math.Max(0, Marks.Count - MaxMarks));
        (LastCloudSaveTime, LastCloudSaveHash) = (null, hash);
    }

    /// <summary>Records that the player chose this save over the other one, so they aren't asked again. Adds a mark, so no other save replaces this one without asking.</summary>
    public void Supersede(MetaData other)
    {
        // includes the last mark even if this save already has it: a server may have forged that mark
        Marks.AddRange(other.Marks.Where(mark => mark == other.Marks[^1] || !HasMark(mark)).Select(static mark => SupersededPrefix + mark.TrimStart(SupersededPrefix)).ToList());
        Mark(LastCloudSaveHash);
    }

    /// <summary>Clears what only applies to the current server: the upload time and the saves the player has replaced there.</summary>
    public void LeaveServer()
    {
        LastCloudSaveTime = null;
        Marks.RemoveAll(static mark => mark.StartsWith(SupersededPrefix));
    }

    /// <summary>Adds marks to saves from before marks existed, based on their upload times.</summary>
    /// <param name="time">When this save was created.</param>
    public void AddMarksFromTimes(DateTime? time = null)
    {
        if (Marks.Count == 0)
            Marks.AddRange(new[] { LastCloudSaveTime, SentCloudSave?.Time, time }.OfType<DateTime>().Select(static known => $"{known.Ticks}"));
        SentCloudSave = null;
    }

    bool HasMark(string mark) => Marks.Exists(own => GetPrefix(own) == GetPrefix(mark) && string.CompareOrdinal(own, mark) >= 0);

    /// <summary>Returns a mark without its counter. Marks can be too short to have one, because saves may come from any server.</summary>
    static string GetPrefix(string mark) => mark[..Math.Max(0, mark.Length - CounterDigits)];
}
