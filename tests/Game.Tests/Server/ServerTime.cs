using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.Caching.Memory;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Internal;

namespace Mirevale.Tests.Server;

/// <summary>A server's clock, which a test puts forward.</summary>
sealed class ServerTime : TimeProvider, ISystemClock
{
    public TimeSpan Ahead;

    public DateTimeOffset UtcNow => base.GetUtcNow() + Ahead;

    public override DateTimeOffset GetUtcNow() => UtcNow;

    public void Use(WebApplicationBuilder builder) =>
        builder.Services.AddSingleton<TimeProvider>(this).Configure<MemoryCacheOptions>(cache => cache.Clock = this);
}
