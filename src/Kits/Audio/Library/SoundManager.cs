using Korvanta.Kem.SoundManager.Internals;

namespace Korvanta.Kem.SoundManager;

/// <summary>Where the sound library begins.</summary>
public static class SoundManager
{
    static SoundManagerImplementation? instance;

    /// <summary>Null until the library is initialised.</summary>
    public static ISoundManager? Instance => instance;

    public static void Init() => Init(SoundManagerConfiguration.DATA_ASSET_PATH, new ResourceLoader());
    public static void Init(string configPath) => Init(configPath, new ResourceLoader());
    public static void Init(IResourceLoader resourceLoader) => Init(SoundManagerConfiguration.DATA_ASSET_PATH, resourceLoader);

    /// <summary>Throws without a configuration.</summary>
    public static void Init(string configPath, IResourceLoader resourceLoader) =>
        instance = new(new SoundManagerConfiguration(configPath, resourceLoader), resourceLoader);

    public static void Shutdown()
    {
        if (instance == null) throw new InvalidOperationException("The sound library has not begun");
        instance.Shutdown();
        instance = null;
    }
}
