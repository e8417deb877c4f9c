namespace Mirevale.Online.CloudSaves;

/// <summary>One of the cloud's saves.</summary>
/// <param name="Time">By which the server knows it.</param>
/// <param name="Hash">Of what is in it.</param>
public record CloudSaveMark(DateTime Time, string Hash);
