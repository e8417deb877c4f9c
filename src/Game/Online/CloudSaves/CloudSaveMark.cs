namespace Mirevale.Online.CloudSaves;

/// <param name="Time">The time by which the server identifies the save.</param>
/// <param name="Hash">The hash of the save's contents.</param>
public record CloudSaveMark(DateTime Time, string Hash);
