using Gallery;

if (Arguments.Read(args) is not { } wanted)
{
    Console.Error.WriteLine(Arguments.Usage);
    return 2;
}

using var stage = new Stage(wanted.Window.Width, wanted.Window.Height, wanted.Play, wanted.Fine);
if (wanted.List)
{
    foreach (string name in stage.Names)
        Console.WriteLine(name);

    return 0;
}
return stage.Show(wanted) ? 0 : 2;
