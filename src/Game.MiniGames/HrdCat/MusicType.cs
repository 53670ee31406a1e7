/*
 * Kinds of sound, whose member names end the audio ids that PlayMusic builds.
 */
namespace HrdCatScene;

public enum MusicType { Bg, Fail, Sucess, Slide, OpenDoor }
