using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>The loaded packages of a program and the classes registered for their items.</summary>
internal sealed class UiPackageShelf
{
    private const string Scheme = "ui://";
    private const int PackageIdLength = 8;
    private const string OwnBranch = "ch"; // the language of the layouts

    private readonly World world = World.Current;
    private readonly Dictionary<string, UiPackage> loaded = [];
    /// <summary>
    /// Keyed by the address as it was registered, by names or by ids; ClassOf looks under both.
    /// </summary>
    private readonly Dictionary<string, (int Order, Func<UiComponent> Make)> classes = [];
    private readonly Dictionary<string, LayoutFile> layouts = [];
    private readonly Dictionary<LayoutFile, LayoutFile> enlarged = [];
    /// <summary>
    /// Stays null until an address by ids is first resolved; see Notes.
    /// </summary>
    private Dictionary<string, PackageNote>? notesById;
    private string branch = OwnBranch;

    public string Branch
    {
        get => branch;
        set
        {
            if (branch != value)
            {
                // Set before the Retell calls below, because a Say that they lead to looks up its
                // words by this field.
                branch = value;
                layouts.Clear(); // they may be like a variant of the branch before
                UiRoot.Current.Retell();
                world.Objects.AllComponents<IFollowsLanguage>(alsoOff: true).ToList().ForEach(part => part.Retell());
            }
        }
    }

    public bool IsOwnLanguage => branch == OwnBranch;

    public Func<UiLoader>? LoaderClass { get; set; }

    /// <summary>How many components are being made inside each other now.</summary>
    public int Nesting { get; set; }

    /// <summary>True while parts of a layout in large print are made.</summary>
    public bool IsCare { get; set; }

    /// <summary>
    /// Looked at when a layout file is read, so layouts that are cached already don't follow a
    /// later change.
    /// </summary>
    public bool SaysExamples { get; set; }

    /// <summary>A text in the words that a package has for the branch; none when it has none.</summary>
    public string? Say(string package, string text) =>
        IsOwnLanguage ? null : PackageWords.Of(Path.Combine(Root, package), branch).GetValueOrDefault(text);

    private string Root => world.Folders.InPackage("ui");

    public UiPackage Add(string name)
    {
        if (loaded.TryGetValue(name, out UiPackage? known))
        {
            return known;
        }

        string folder = Path.Combine(Root, name);
        // GetFileName drops everything up to the last separator, so "a/b" gives "b", differs from
        // the name and is refused. An empty name would otherwise stand for the root folder itself.
        if (name.Length == 0 || Path.GetFileName(name) != name || !Directory.Exists(folder))
        {
            throw new DirectoryNotFoundException($"There is no package '{name}'.");
        }

        // The entry is stored after the folder and its note have been read, so a package that
        // fails to load isn't kept and the next call tries again.
        return loaded[name] = new UiPackage(folder, PackageNote.Read(folder));
    }

    public void Remove(string name)
    {
        loaded.Remove(name);
        // The matching keys are copied first, since the loop takes entries out of the dictionary
        // that they come from. Registered classes stay.
        foreach (string file in layouts.Keys.Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == name).ToArray())
        {
            layouts.Remove(file);
        }
    }

    public UiPackage? Find(string name) => loaded.GetValueOrDefault(name);

    /// <summary>
    /// Order starts at 1, so a missing entry, whose default is 0, loses to a registered one in
    /// ClassOf.
    /// </summary>
    public void SetClass(string url, Func<UiComponent> make) => classes[url] = (classes.Count + 1, make);

    /// <summary>The package and item that an address names, in either form.</summary>
    public (string Package, string Item)? Resolve(string url)
    {
        if (!url.StartsWith(Scheme, StringComparison.Ordinal))
        {
            return null;
        }

        string rest = url[Scheme.Length..];
        int slash = rest.IndexOf('/');
        if (slash >= 0)
        {
            return (rest[..slash], rest[(slash + 1)..]);
        }

        // The form with ids has no slash: the first 8 characters are the package's id and the rest
        // is the item's, so anything of 8 or fewer names no item. The answer is given in names,
        // and Add later takes note.Name as the folder.
        return rest.Length > PackageIdLength && Notes().TryGetValue(rest[..PackageIdLength], out PackageNote? note)
            && note.NamesById.TryGetValue(rest[PackageIdLength..], out string? item)
            ? (note.Name, item)
            : null;
    }

    public UiObject? Create(string url)
    {
        if (Resolve(url) is not { Item.Length: > 0 } at)
        {
            return null;
        }

        // Throws for an unknown package, whereas a missing item gives null below. FindPicture
        // tests the folder first and gives null for both.
        UiPackage package = Add(at.Package);
        if (package.FileOf(at.Item, Branch) is not { } file)
        {
            return null;
        }

        return file.EndsWith(".ui", StringComparison.Ordinal)
            ? Build(package, at.Item, Layout(file))
            : MakeImage($"{Scheme}{at.Package}/{at.Item}", at.Item);
    }

    /// <summary>Makes one part of a layout as if it stood alone in a component of the package.</summary>
    public UiObject CreatePart(string package, LayoutElement part, bool isCare)
    {
        bool before = IsCare;
        IsCare = isCare;
        try
        {
            // The builder works on whole layouts, so the part is wrapped in a component, built as
            // its first child and then taken out.
            UiComponent around = new UiBuilder(this, Add(package), "", LayoutFile.Around(part)).Build();
            UiObject made = around.GetChildAt(0);
            around.RemoveChild(made);
            return made;
        }
        finally
        {
            IsCare = before;
        }
    }

    public Picture? FindPicture(string url)
    {
        if (Resolve(url) is not { } at || !Directory.Exists(Path.Combine(Root, at.Package)))
        {
            return null;
        }

        return Add(at.Package).FileOf(at.Item, Branch) is { } file && !file.EndsWith(".ui", StringComparison.Ordinal)
            ? PictureShelf.Current.Read(file)
            : null;
    }

    /// <summary>The class registered last for an item, under its names or its ids.</summary>
    public Func<UiComponent>? ClassOf(UiPackage package, string item)
    {
        // For a package without an id this would be no more than the scheme and an item id, so it
        // isn't looked up then.
        string byIds = $"{Scheme}{package.Id}{package.Note.IdOf(item)}";
        (int Order, Func<UiComponent> Make) first = classes.GetValueOrDefault($"{Scheme}{package.Name}/{item}");
        (int Order, Func<UiComponent> Make) second = package.Id.Length > 0 ? classes.GetValueOrDefault(byIds) : default;
        // With the names registered as 1 and the ids as 3, the class under the ids wins. With
        // neither registered both are defaults, and the result is null.
        return first.Order > second.Order ? first.Make : second.Make;
    }

    /// <summary>The address of a component that a layout names: in its own package, in one that this needs, or "Package/Name".</summary>
    public string? FindComponent(UiPackage from, string name)
    {
        // A full address is returned unchecked; the other forms are returned when the item exists.
        if (name.StartsWith(Scheme, StringComparison.Ordinal))
        {
            return name;
        }

        int slash = name.IndexOf('/');
        if (slash > 0)
        {
            return Has(name[..slash], name[(slash + 1)..]) ? Scheme + name : null;
        }

        // The first match wins: the layout's own package, then Common, then the needed ones in the
        // order of the note. Has loads the packages that it looks into.
        string? package = Array.Find([from.Name, "Common", .. from.Note.Needs], known => Has(known, name));
        return package is null ? null : $"{Scheme}{package}/{name}";
    }

    private static UiImage MakeImage(string url, string item)
    {
        var image = new UiImage { Url = url, DisplayName = item, ResourceUrl = url };
        image.SetSize(image.Picture?.Width ?? 0, image.Picture?.Height ?? 0);
        return image;
    }

    private UiComponent Build(UiPackage package, string item, LayoutFile layout)
    {
        bool before = IsCare;
        // Or-ed, not assigned: a component without "care" inside a page that has it is still made
        // large. The value from before comes back in the finally, so neighbours aren't affected.
        IsCare |= layout.Root.Has("care");
        try
        {
            return new UiBuilder(this, package, item, IsCare ? Enlarged(layout) : layout).Build();
        }
        finally
        {
            IsCare = before;
        }
    }

    private LayoutFile Enlarged(LayoutFile layout)
    {
        if (!enlarged.TryGetValue(layout, out LayoutFile? large))
        {
            enlarged[layout] = large = layout.Enlarged();
        }

        return large;
    }

    /// <summary>
    /// The folder is tested first because Add throws when it is missing.
    /// </summary>
    private bool Has(string package, string item) =>
        Directory.Exists(Path.Combine(Root, package)) && Add(package).FileOf(item, Branch) is not null;

    private LayoutFile Layout(string file)
    {
        if (!layouts.TryGetValue(file, out LayoutFile? known))
        {
            UiPackage package = Add(Path.GetFileName(Path.GetDirectoryName(file))!);
            layouts[file] = known = Read(package, file);
        }

        return known;
    }

    /// <summary>A part whose layout is damaged stays empty, so that the rest of its page shows.</summary>
    private LayoutFile Read(UiPackage package, string file)
    {
        try
        {
            LayoutFile layout = LayoutFile.Read(file, other => OtherLayout(package, other, file));
            if (SaysExamples)
            {
                layout.SayExamples();
            }

            return layout;
        }
        catch (Exception failure) when (Nesting > 0 && failure is LayoutMistake or IOException)
        {
            Log.Error(failure.Message);
            return LayoutFile.Parse(Path.GetFileNameWithoutExtension(file), ["component"]);
        }
    }

    private LayoutFile? OtherLayout(UiPackage package, string name, string asking)
    {
        if (FindComponent(package, name) is not { } url || Resolve(url) is not { } at)
        {
            return null;
        }

        string? file = Add(at.Package).FileOf(at.Item, Branch);
        // In branch "en", a Button.en.ui that is like "Button" finds itself first; the empty
        // branch then leads to Button.ui. If that is the asking file too, the result is null.
        file = file == asking ? Add(at.Package).FileOf(at.Item, "") : file; // a branch variant takes after its base
        return file is null || file == asking ? null : Layout(file);
    }

    private Dictionary<string, PackageNote> Notes()
    {
        // Reads the notes of all package folders once, loaded or not, and keeps them. Notes
        // without an id are left out, and of several with the same id the first one found counts.
        return notesById ??= Directory.Exists(Root)
            ? Directory.EnumerateDirectories(Root).Select(PackageNote.Read)
                .Where(note => note.Id.Length > 0).GroupBy(note => note.Id).ToDictionary(same => same.Key, same => same.First())
            : [];
    }
}
