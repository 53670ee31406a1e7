using LocalServer.Contest;

namespace LocalServer.Answers;

/// <summary>The pictures of the design contest.</summary>
internal sealed class DesignPictures : Feature
{
    public DesignPictures(Back back) : base(back) => OnUpload(new DesignPainter(back).Find);
}
