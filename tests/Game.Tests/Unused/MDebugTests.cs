using System.Runtime.CompilerServices;
using Mirevale.Unused;

namespace Mirevale.Tests.Unused;

public class MDebugTests
{
    [Fact]
    public void Methods_are_logged_with_their_arguments()
    {
        using var log = new EngineLogRecorder();
        Buy("hat", null);
        Assert.Equal(["[Shop] Method: Buy\nObject what = Type String\nString friend = null"], log.Infos);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Buy(object what, string? friend) => MDebug.LogCurrentMethod("Shop", what, friend);
}
