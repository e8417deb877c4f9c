using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.Caching.Memory;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Internal;

namespace Mirevale.Tests.Server;

/// <summary>A server clock that tests can set forward.</summary>
sealed class TestClock : TimeProvider, ISystemClock
{
    public TimeSpan Offset;

    public DateTimeOffset UtcNow => base.GetUtcNow() + Offset;

    public override DateTimeOffset GetUtcNow() => UtcNow;

    public void AddTo(WebApplicationBuilder builder) =>
        builder.Services.AddSingleton<TimeProvider>(this).Configure<MemoryCacheOptions>(cache => cache.Clock = this);
}
