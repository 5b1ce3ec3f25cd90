namespace Korvanta.Kem.PushNotifications.Routining;

/// <summary>Runs a task for whoever has no component: on a host that is there only while somebody needs it.</summary>
public sealed class Routine(Steps routine)
{
    /// <summary>Null once the program is closing.</summary>
    public Job? Start()
    {
        var provider = BehaviourProvider.Acquire();
        return provider.behaviour?.Run(Host(provider));
    }

    Steps Host(IBehaviourProvider provider)
    {
        yield return provider.behaviour!.Run(routine);
        provider.Release();
    }
}

public interface IBehaviourProvider
{
    /// <summary>The host, until it is released.</summary>
    Component? behaviour { get; }

    void Release();
}

/// <summary>One claim to the shared host.</summary>
public sealed class BehaviourProvider : IBehaviourProvider
{
    readonly Entity? entity;
    bool isAcquired = true;

    BehaviourProvider(Entity? entity) => this.entity = entity;

    public static IBehaviourProvider Acquire() => new BehaviourProvider(Entity.Acquire());

    public Component? behaviour => isAcquired && entity != null ? entity : null;

    public void Release()
    {
        if (!isAcquired) return;
        isAcquired = false;
        if (entity != null) Entity.Release();
    }

    /// <summary>The host. Goes with its last claim.</summary>
    public sealed class Entity : Component
    {
        static Entity? instance;
        static int counter;
        static bool isApplicationQuitFired;

        internal static Entity? Acquire()
        {
            if (instance == null && !isApplicationQuitFired)
            {
                var node = new Node("Kem.PushNotifications Routines");
                node.Keep();
                instance = node.Add<Entity>();
                counter = 0;
            }
            if (instance != null) counter++;
            return instance;
        }

        internal static void Release()
        {
            if (instance == null || counter == 0 || --counter > 0) return;
            instance.Node.Destroy();
            instance = null;
        }

        protected override void AppClosing() => isApplicationQuitFired = true;

        public sealed class Logger : LoggerSingleton<Logger>
        {
            public Logger() => SetLoggerName("Package.PushNotifications.Host");
        }
    }
}
