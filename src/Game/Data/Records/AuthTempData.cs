namespace Mirevale.Data.Records;

public class AuthTempData : SaveData;
