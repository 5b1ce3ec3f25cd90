namespace Korvanta.Server;

/// <summary>The server's time: that of the machine, moved by the offset given at start.</summary>
public sealed class ServerClock(TimeSpan offset, TimeProvider? machine = null)
{
    readonly TimeProvider machine = machine ?? TimeProvider.System;

    public DateTime Now => machine.GetUtcNow().UtcDateTime + offset;

    /// <summary>Milliseconds since 1970, as the protocol has it.</summary>
    public long Milliseconds => (long)(Now - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>Time that no offset moves, for what has to grow old by itself.</summary>
    public long MachineMilliseconds => machine.GetUtcNow().ToUnixTimeMilliseconds();
}
