using System.Security.Cryptography;
using Mirevale.Online.CloudSaves;

namespace Mirevale.Data.Records;

public class MetaData : SaveData
{
    /// <summary>Who goes on from a save that is older than so many marks is asked.</summary>
    const int MostMarks = 300;

    /// <summary>Stands before the marks of a save in place of which the player has chosen this one.</summary>
    const char Outlived = '-';

    /// <summary>The one that saved last.</summary>
    public string? GameVersion;

    public DateTime LastSaveTime;

    /// <summary>By which the server knows what this save was at its last mark. Null if it doesn't have that yet.</summary>
    public DateTime? LastCloudSaveTime;

    /// <summary>What was in this save at its last mark.</summary>
    public string? LastCloudSaveHash;

    /// <summary>Whatever leaves the game, for a server or to wait for its player, has a mark like no other, and all that goes on from it keeps that. The newest is the last.</summary>
    public List<string> Marks = [];

    /// <summary>In saves from before: one that was on its way to the server.</summary>
    public CloudSaveMark? SentCloudSave;

    public int PlayerId;

    /// <param name="byChoice">Whether it is enough that he has chosen it in place of the other.</param>
    public bool GoesOnFrom(MetaData other, bool byChoice = true) => other.Marks.Count > 0 && (Marks.Contains(other.Marks[^1]) || byChoice && Marks.Contains(Outlived + other.Marks[^1]));

    /// <param name="hash">Of what is in this save.</param>
    public void Mark(string hash)
    {
        Marks.Add(Convert.ToBase64String(RandomNumberGenerator.GetBytes(6)));
        Marks.RemoveRange(0, Math.Max(0, Marks.Count - MostMarks));
        (LastCloudSaveTime, LastCloudSaveHash) = (null, hash);
    }

    /// <summary>The player has chosen this one, and isn't asked about the other again.</summary>
    public void Outlive(MetaData other) => Marks.InsertRange(Math.Max(0, Marks.Count - 1), other.Marks.Except(Marks).Select(static mark => Outlived + mark.TrimStart(Outlived)).ToList());

    /// <summary>Saves from before have no marks. The times by which a server knew them do as well.</summary>
    /// <param name="time">Of this one.</param>
    public void MarkByTimes(DateTime? time = null)
    {
        if (Marks.Count == 0)
            Marks.AddRange(new[] { LastCloudSaveTime, SentCloudSave?.Time, time }.OfType<DateTime>().Select(static known => $"{known.Ticks}"));
        SentCloudSave = null;
    }
}
