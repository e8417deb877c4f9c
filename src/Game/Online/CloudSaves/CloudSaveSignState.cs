namespace Mirevale.Online.CloudSaves;

public enum CloudSaveSignState { SyncIn, SyncOut_Success, SyncOut_Failed }
