namespace Mirevale.Tests.Online;

/// <summary>What can happen to a call on its way.</summary>
public enum Fault { None, NeverArrives, AnswerIsLost }
