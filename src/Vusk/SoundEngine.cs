namespace Velmor.Vusk;

/// <summary>How many of each kind can exist at once; the tracks are the notes that one piece of music can sound together.</summary>
readonly record struct Capacity(int Banks, int Voices, int Musics, int MusicTracks, int Instruments);

/// <summary>The started engine: it owns all that a handle can name.</summary>
sealed class SoundEngine : IDisposable
{
    readonly Dictionary<ulong, Bank> banks = [];
    readonly int mostBanks;
    int banksMade;

    public SoundEngine(Bank configuration, Capacity capacity, Reports reports)
    {
        Configuration = configuration;
        mostBanks = capacity.Banks;
        Mixer = new Mixer(configuration.Image, reports);
        Sounds = new SoundPool(capacity, new Orchestra(configuration.Image), Mixer);
    }

    public Bank Configuration { get; }

    public Mixer Mixer { get; }

    public SoundPool Sounds { get; }

    public bool IsSuspended { get; private set; }

    /// <summary>True once a suspended engine has faded out; then its time stands still.</summary>
    public bool IsStill => IsSuspended && Mixer.IsStill;

    public bool HasLayout { get; set; }

    public object? Find(ulong handle) => Handles.KindOf(handle) switch
    {
        HandleKind.Engine => this,
        HandleKind.Bank => banks.GetValueOrDefault(handle),
        HandleKind.Sound => Sounds.Find(handle),
        HandleKind.Category => Mixer.FindCategory(Handles.PlaceOf(handle)),
        HandleKind.Effect => Mixer.Effects.GetValueOrDefault(handle),
        _ => null,
    };

    /// <summary>Takes the bank over and answers its handle, 0 when there is no room for it.</summary>
    public ulong Add(Bank bank)
    {
        if (banks.Count >= mostBanks) return 0;
        bank.Handle = Handles.Make(HandleKind.Bank, 0, ++banksMade);
        banks.Add(bank.Handle, bank);
        return bank.Handle;
    }

    /// <summary>Nothing reads the bank's memory once this returns.</summary>
    public bool Destroy(ulong handle)
    {
        if (!banks.Remove(handle, out var bank)) return false;
        Sounds.StopAllOf(bank, 0);
        bank.Dispose();
        return true;
    }

    public void Suspend(bool on)
    {
        IsSuspended = on;
        Mixer.Open(!on);
    }

    public void Mix(Span<float> output) => Mixer.Mix(Sounds.All, output);

    public void Dispose()
    {
        foreach (var handle in banks.Keys.ToArray()) Destroy(handle);
        Configuration.Dispose();
    }
}
