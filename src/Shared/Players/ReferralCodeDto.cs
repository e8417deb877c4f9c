namespace Tolvar.Shared;

public class ReferralCodeDto
{
    public long Id;
    public string? Code;
    public int OwnerId;
    public int Priority;
}
